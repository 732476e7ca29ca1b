/*
 * Connects the list of handlers to Android's back key.
 */
import { BackHandler } from 'react-native';
import { createBackHandlers } from './handlers';

export const backKey = createBackHandlers();

// False passes the key on, in the end to the system.
BackHandler.addEventListener('hardwareBackPress', () => backKey.press());
