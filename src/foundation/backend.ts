/** Which backend the app talks to. Testers may have chosen another one than riders have. */
import { GetScriptData } from './scriptDocument';
import { GetLocalStorageValue } from './stored/records';

export const RELEASED_SERVER = 'production';

/** The server type that requests are sent to. */
export const StoredServerType = (): string => GetLocalStorageValue<string>('SERVER_TYPE') ?? RELEASED_SERVER;

/** What the script document says of it. */
export const GetBackend = <T = any>(...paths: string[]): T | undefined =>
  GetScriptData<T>('API_ENDPOINT', StoredServerType(), ...paths);
