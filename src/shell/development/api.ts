import * as accountRequests from '../../api/accountRequests';
import * as addressService from '../../api/addressService';
import * as client from '../../api/client';
import * as endpoints from '../../api/endpoints';
import * as errors from '../../api/errors';
import * as gateway from '../../api/gateway';
import * as masking from '../../api/masking';
import * as noticeRequests from '../../api/noticeRequests';
import * as operatingOptions from '../../api/operatingOptions';
import * as ridingRequests from '../../api/ridingRequests';
import * as serverType from '../../api/serverType';
import * as setUp from '../../api/setUp';

/** Every request function and what lies around them, by its own name. */
const api = {
  ...accountRequests,
  ...addressService,
  ...client,
  ...endpoints,
  ...errors,
  ...gateway,
  ...masking,
  ...noticeRequests,
  ...operatingOptions,
  ...ridingRequests,
  ...serverType,
  ...setUp,
};

export type Api = typeof api;

/** Lets browser scripts and the console send the app's requests without any screen. Development build only. */
export function showApi(): void {
  (globalThis as { api?: Api }).api = api;
}
