import { requireOptionalNativeModule } from 'expo-modules-core';
import type { Identity } from './types';

const native = requireOptionalNativeModule<Identity>('IdentityKit');

export const identity: Identity = {
  async start(data) {
    if (!native) throw Object.assign(new Error('Identity verification is not part of this build'), { code: 'missing' });
    await native.start(data);
  },
};
