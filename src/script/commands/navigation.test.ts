/*
 * Runs the navigation and home commands through the real command runner, with the viewers and the
 * tooltip mocked, and checks what reaches them. Covered are the filling of user id and token into
 * page addresses, the path for a page that is already open, and an address taken from the script
 * document. Registration happens once for the whole file, so the tests share the same commands,
 * log and stored user.
 */
import { ExcuteAppFunction, SetAppFunction, SetAppFunctionRunner } from '../../foundation/appFunctions';
import { GetAppLog } from '../../foundation/appLog';
import { SetScriptDocument } from '../../foundation/scriptDocument';
import { SetToken } from '../../foundation/stored/records';
import { SetCachedUserId } from '../../foundation/user/store';
import { SetRootNavigation } from '../../navigation/registry';
import { ShowStackViewer, ShowWebpageViewer } from '../../navigation/viewers';
import { scriptWorld } from '../engine/fixture';
import { runAppFunction } from '../engine/registry';
import { RegisterCommandGroups } from './group';
import { HomeFunctions } from './home';
import { NavigateFunctions } from './navigation';

jest.mock('../../foundation/settings', () => ({
  ...jest.requireActual('../../foundation/settings'),
  PAGE_HOSTS: ['https://web.kivo.example'],
}));

// `mockRestore` is read when `HideTooltip` is called, not when the factory runs; Jest lifts this
// call above the constants, where reading it at once would fail.
jest.mock('../../../OvRNLibrary/src/common/overlays/tooltip', () => ({ HideTooltip: () => mockRestore }));
jest.mock('../../navigation/viewers', () => ({ ShowStackViewer: jest.fn(), ShowWebpageViewer: jest.fn() }));

const opened = jest.mocked(ShowStackViewer);
const mockRestore = jest.fn();
const hidden = jest.fn();

beforeAll(() => {
  scriptWorld();
  SetAppFunctionRunner(runAppFunction);
  RegisterCommandGroups(NavigateFunctions, HomeFunctions);
  // A function asks for the other navigation and gets an empty one; any other argument is counted
  // as a request to hide it.
  SetAppFunction('ShowOtherNavigation', (show: unknown) => {
    if (typeof show === 'function') show({ navigation: {} });
    else hidden();
  });
  SetRootNavigation({ navigate() {}, goBack() {} });
});
// `mockReset` also drops return values, so `ShowStackViewer` gives undefined unless a test says
// otherwise.
beforeEach(() => [opened, mockRestore, hidden].forEach((mock) => mock.mockReset()));

test('only the service learns who the rider is, and the log never does', async () => {
  SetCachedUserId(17);
  void SetToken('secret', true, false);
  // A returned closer means that a new page opened, which ends the command before the path for
  // open pages.
  opened.mockReturnValue(() => {});
  const open = (host: string, query = 'id=%1$s&sign=%2$s') =>
    ExcuteAppFunction('ShowStackViewer', {
      Screen: () => null,
      properties: { url: `https://${host}/a?${query}`, useToken: true },
    });
  await open('web.kivo.example');
  // Plain `%s` marks are filled in order, 17 and then the token, while the encoded blank in `%20s`
  // has to survive.
  await open('web.kivo.example', 'id=%s&sign=%s&a=%20s');
  await open('other.example');
  expect(opened.mock.calls.map(([options]) => options.properties?.url)).toEqual([
    'https://web.kivo.example/a?id=17&sign=secret',
    'https://web.kivo.example/a?id=17&sign=secret&a=%20s',
    'https://other.example/a?id=%1$s&sign=%2$s',
  ]);
  // The log must hold the address with its marks still unfilled, which proves that it was written
  // before the token went in.
  const log = JSON.stringify(GetAppLog());
  expect(log).toContain('https://web.kivo.example/a?id=%1$s&sign=%2$s');
  expect(log).not.toContain('secret');
});

test('a page that was open already gets the new data, and what was hidden for it comes back', async () => {
  const update = jest.fn();
  SetAppFunction('UpdateData_Methods', update);
  const Screen = Object.assign(() => null, { componentName: 'Methods' });
  // No closer comes back here, so the page counts as open: its data goes to `UpdateData_Methods`,
  // named after `componentName`, and tooltip and other navigation are each restored once.
  await ExcuteAppFunction('ShowStackViewer', { Screen, showOtherNavigation: true, properties: { data: [1] } });
  expect(update).toHaveBeenCalledWith(expect.objectContaining({ data: [1] }));
  expect([mockRestore.mock.calls.length, hidden.mock.calls.length]).toEqual([1, 1]);
});

test('the page about the price by distance moves with the service', async () => {
  SetScriptDocument({ API_ENDPOINT: { production: { base_url: { api: 'https://moved.example' } } } });
  await ExcuteAppFunction('ShowOdoMeterScooter', {});
  const [[page]] = jest.mocked(ShowWebpageViewer).mock.calls;
  expect(page.url).toBe('https://moved.example/notices/171');
});
