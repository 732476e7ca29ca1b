import { APP_COLOR } from '../../foundation/looks/colors';
import type { FunctionBlock, ScriptNode, StyleRecord } from '../../script/engine/types';
import { button, raised, run, text, view } from '../vocabulary';

const { GREEN, GREY, WHITE } = APP_COLOR.KIVOTER;

const outlined = { borderRadius: 8, borderWidth: 1, borderColor: GREY[700], backgroundColor: WHITE };
const filled = { borderRadius: 8, backgroundColor: GREEN[200] };

type Members = Pick<ScriptNode, 'key' | 'analyticsKey' | 'visibility'>;
type Look = { style?: StyleRecord; buttonStyle: StyleRecord; color: string; iconStyle?: StyleRecord; shadow?: object };

const wide = (height: number, analyticsKey: string, textPath: string, functionName: string, look: Look) =>
  button(
    {
      analyticsKey,
      style: { flex: 1, height, ...look.style },
      ...(look.shadow && { shadow: look.shadow }),
      props: {
        buttonHeight: height,
        buttonStyle: look.buttonStyle,
        text: text(textPath),
        textStyle: { fontSize: 16, fontWeight: '700', color: look.color },
        ...(look.iconStyle && { iconStyle: look.iconStyle }),
      },
    },
    run(functionName),
  );

const square = (size: number, members: Members, press: FunctionBlock, customIconName: string, iconSize: number) =>
  button(
    {
      ...members,
      style: { width: size, height: size, marginRight: 12 },
      shadow: raised,
      props: {
        buttonHeight: size,
        buttonStyle: outlined,
        customIconName,
        iconStyle: { fontSize: iconSize, color: GREY[700] },
      },
    },
    press,
  );

const outlinedLook: Look = {
  style: { marginRight: 12 },
  buttonStyle: outlined,
  color: GREY[700],
  shadow: raised,
};
const filledLook: Look = { buttonStyle: filled, color: WHITE };

const MAP_BUTTON_HEIGHT = 56;

/** The row at the foot of the map screen. */
export const MapButtons = {
  ...view({ flexDirection: 'row', flexGrow: 1, justifyContent: 'space-between', paddingHorizontal: 22 }, [
    wide(
      MAP_BUTTON_HEIGHT,
      'MapButtons_CloseMapViewer',
      'SCRIPT_TEXT^MapButtons^CloseMapViewer^text',
      'CloseMapViewer',
      outlinedLook,
    ),
    square(
      MAP_BUTTON_HEIGHT,
      {
        key: 'ring_kivo_button',
        analyticsKey: 'OperatingButtons_RingKIVO',
        visibility: { LOCAL_CACHE_KEY: 'HasSelectedMarker', functionString: 'return value === true' },
      },
      run('RingCurKIVO'),
      'alert',
      30,
    ),
    wide(
      MAP_BUTTON_HEIGHT,
      'MapButtons_ShowQRScanView',
      'SCRIPT_TEXT^MapButtons^ShowQRScanView^text',
      'ShowQRScanView',
      { ...filledLook, iconStyle: { color: WHITE, marginRight: -6 } },
    ),
  ]),
  buttonHeight: MAP_BUTTON_HEIGHT,
};

const RIDING_BUTTON_HEIGHT = 60;

const riding = (name: string, look: Look, functionName = name, textKey = name) =>
  wide(
    RIDING_BUTTON_HEIGHT,
    `OperatingButtons_${name}`,
    `SCRIPT_TEXT^OperatingButtons^${textKey}^text`,
    functionName,
    look,
  );

/** The riding card gives this button its press and, while the ride is paused, its other look. */
const pause = (glyph: string) =>
  square(
    RIDING_BUTTON_HEIGHT,
    { key: 'operation_pause_button', analyticsKey: 'OperatingButtons_Pause', visibility: { version: '2.100' } },
    {},
    glyph,
    24,
  );

/** The row under the riding card. */
export const OperatingButtons = {
  style: { paddingHorizontal: 22 },
  mapViewerIsShow: [riding('CloseMapViewer', outlinedLook), pause('lock'), riding('EndRiding', filledLook)],
  mapViewerIsHidden: [riding('ShowMapViewer', outlinedLook), pause('unlock'), riding('EndRiding', filledLook)],
  endRidingOperating: [
    riding(
      'KeepRiding',
      { ...outlinedLook, buttonStyle: { ...outlined, borderColor: GREEN[200] }, color: GREEN[200] },
      'CancelParkingPhoto',
    ),
    riding('TakingParkingPhoto', { ...filledLook, style: { flex: 2 } }, 'TakingParkingPhoto', 'EndRidingWithPhoto'),
  ],
};
