import type { Tabs } from './types';

export const tabs: Tabs = { follow() {}, restartOthers() {} };
