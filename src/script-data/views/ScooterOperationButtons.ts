import { APP_COLOR } from '../../foundation/looks/colors';
import type { FunctionBlock, ScriptNode, StyleRecord } from '../../script/engine/types';
import { button, image, label, remote, run, text, view } from '../vocabulary';

const { GREY } = APP_COLOR.KIVOTER;

/** Sends a request that names no vehicle: the service knows which one the rider has. Only a failure shows a text. */
const send = (command: 'light' | 'throttle', toast: object) =>
  run('RequestRestAPI', {
    ShowIndicator: {},
    apiEndpoint: {
      base_url: 'api',
      end_points: { 1: `/api/v1/scooters/${command}` },
      type: 'POST',
      show_network_error: false,
    },
    successed: run('ShowToast', { HideIndicator: {}, message: '' }),
    failed: run('ShowToast', { HideIndicator: {}, ...toast }),
  });

const switchLightOn = send('light', { message: '' });

const words = (name: string, style: StyleRecord) =>
  label(text(`SCRIPT_TEXT^ScooterOperationButtons^${name}^text`), {
    fontSize: 14,
    fontWeight: '600',
    color: GREY[300],
    ...style,
  });

const control = (
  name: string,
  style: StyleRecord,
  buttonStyle: StyleRecord,
  press: FunctionBlock,
  children: ScriptNode['children'],
) =>
  button(
    {
      analyticsKey: `RidingMain_Buttons_${name}`,
      style: { flex: 1, ...style },
      props: {
        buttonStyle: { borderRadius: 8, backgroundColor: '#3C434D', justifyContent: 'space-between', ...buttonStyle },
      },
    },
    press,
    children,
  );

const inRow = { flexDirection: 'row', paddingHorizontal: 16 };
const inColumn = { flexDirection: 'column' };

const small = (file: string) =>
  image(remote(`/default/${file}.png`), { width: 30, height: 30 }, { resizeMode: 'contain' });

/** Bell and light. */
export const ScooterOperationButtons = view(
  { flexDirection: 'row', height: 46, marginTop: 4 },
  [
    control('Bell', {}, inRow, run('RingScooter', {}), [small('riding_bell'), words('RingBell', {})]),
    control('LigntOn', { marginLeft: 12 }, inRow, switchLightOn, [small('riding_flashlight'), words('LigntOn', {})]),
  ],
  { key: 'ScooterOperationButtons', visibility: { version: '2.361' } },
);

const large = (file: string, size: StyleRecord) =>
  image(remote(`/default/${file}.png`), { position: 'absolute', top: 6, ...size }, { resizeMode: 'contain' });

const atTheFoot = { alignSelf: 'flex-end', marginRight: 12, transform: [{ translateY: 40 }] };

/** Throttle and light. */
export const ScooterOperationButtons_V1 = view(
  { flexDirection: 'row', height: 72, marginTop: 8 },
  [
    control('Accelerator', {}, inColumn, send('throttle', {}), [
      large('Accelerator', { width: 88, height: 84, left: -16 }),
      words('Accelerator', { ...atTheFoot, textAlign: 'right' }),
    ]),
    control('LigntOn', { marginLeft: 16 }, inColumn, switchLightOn, [
      large('LightOn', { width: 120, height: 120, left: -52 }),
      words('LigntOn', atTheFoot),
    ]),
  ],
  { key: 'ScooterOperationButtons' },
);
