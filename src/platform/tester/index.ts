import type { DeviceSettings, ServiceEvent } from './types';

// A phone has real links, messages and permissions; only the browser takes them from the local service.
export const browserToken = () => '';
export const testerSettings = async (): Promise<DeviceSettings> => ({});
export const startEvents = async (): Promise<readonly ServiceEvent[]> => [];
export const onServiceEvent = (_listener: (event: ServiceEvent) => void) => () => {};
