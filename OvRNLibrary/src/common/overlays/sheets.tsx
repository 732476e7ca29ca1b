import type { ComponentType, ReactNode, Ref } from 'react';
import { Animated } from 'react-native';
import { app } from '../../../../src/foundation/appFunctions';
import { APP_COLOR } from '../../../../src/foundation/looks/colors';
import { RIDING_FUNCTION_TIMEOUT } from '../../../../src/foundation/timing';
import { toolkitHost } from '../base/host';
import { currentValue, moveValues } from './animate';
import { BottomSheet, type BottomSheetStyle } from './BottomSheet';
import { overlayContent } from './content';
import { HideIndicator, showBusy, ShowIndicator, type EndBusy, type IndicatorOptions } from './indicator';

const GLOBAL_KEY = 'GlobalBottomSheet';
/** The height value while the sheets are kept away. */
const AWAY = -1;

/** Height that the app-wide sheet takes from the screens; at or below 0 there is none. */
const heightValue = new Animated.Value(0);
const sheets = new Map<string, BottomSheet>();
/** Only while the sheets are kept away. */
let heightBeforeHide: number | undefined;

export function GetBottomSheetHeightValue(): Animated.Value {
  return heightValue;
}

export function RegisterBottomSheetRef(key: string, sheet: BottomSheet | null | undefined): void {
  if (sheet) sheets.set(key, sheet);
  else sheets.delete(key);
}

function setGlobalSheet(sheet: BottomSheet): () => void {
  BottomSheet.sharedInstance = sheet;
  // A screen that is drawn anew begins without the sheet of the one before, which an iPhone takes away only then.
  heightValue.setValue(0);
  heightBeforeHide = undefined;
  RegisterBottomSheetRef(GLOBAL_KEY, sheet);
  return () => {
    if (BottomSheet.sharedInstance === sheet) RegisterBottomSheetRef(GLOBAL_KEY, undefined);
  };
}

/** The element that the app's root draws once. */
export function RenderBottomSheet(): ReactNode {
  return (
    <BottomSheet
      key={GLOBAL_KEY}
      bottomSheetKey={GLOBAL_KEY}
      ref={setGlobalSheet}
      modalVisible={false}
      paddingTop={0}
    />
  );
}

export type ShowBottomSheetOptions = {
  child?: ReactNode;
  childScript?: unknown[];
  Screen?: ComponentType<any>;
  properties?: Record<string, unknown>;
  ref?: Ref<unknown>;
  closeDuration?: number;
  isDraggable?: boolean;
  paddingTop?: number;
  style?: BottomSheetStyle;
  onClose?: (reason?: string) => void;
  onFinished?: () => void;
  sound?: string;
  vibrate?: boolean;
};

/** Slides the current content out and the new one in. */
export function ShowBottomSheet(options: ShowBottomSheetOptions = {}): void {
  const { closeDuration = 0, isDraggable = true, paddingTop = 40, style = {} } = options;
  const { onClose, onFinished, sound, vibrate } = options;
  const sheet = BottomSheet.sharedInstance;
  if (!sheet) return;
  sheet.slot.replace(
    {
      open: () =>
        BottomSheet.show({
          closeDuration,
          child: overlayContent(options),
          sound,
          vibrate,
          onClose,
          style,
          draggable: { isDraggable, animatedValue: heightValue },
          paddingTop,
          onFinished,
        }),
      skipped: () => onClose?.('close'),
    },
    (done) => BottomSheet.close(done),
  );
}

export function CloseBottomSheet(): void {
  BottomSheet.sharedInstance?.slot.dropNext();
  BottomSheet.close();
}

export function IsShowBottomSheet(): boolean {
  return BottomSheet.sharedInstance?.getModalState() === true;
}

type HideAllOptions = { hide?: boolean; duration?: number; onFinished?: () => void };

/** Slides every open sheet out of sight without closing it, and back again. */
export function HideAllBottomSheet({ hide = true, duration = 200, onFinished }: HideAllOptions = {}): void {
  const moves: { value: Animated.Value; to: number }[] = [];
  for (const sheet of sheets.values()) {
    if (!sheet.getModalState()) continue;
    // A sheet without a height yet slides in by itself once it has one.
    const moved = hide ? currentValue(sheet.animatedValue) > 0 : sheet.isAway && sheet.getContentHeight() > 0;
    if (moved) moves.push({ value: sheet.animatedValue, to: hide ? 0 : 1 });
    sheet.isAway = hide;
  }

  const height = currentValue(heightValue);
  if (hide) {
    heightBeforeHide = height > 0 ? height : (heightBeforeHide ?? AWAY);
    if (height > AWAY) moves.push({ value: heightValue, to: AWAY });
  } else {
    // The content may have got its height, or another one, only meanwhile; and the way out may not have ended.
    const open = BottomSheet.sharedInstance?.getContentHeight() ?? 0;
    if (open > 0 && heightBeforeHide !== undefined) moves.push({ value: heightValue, to: open });
    else if (height === AWAY) moves.push({ value: heightValue, to: heightBeforeHide ?? AWAY });
    heightBeforeHide = undefined;
  }
  moveValues(moves, moves.length > 0 ? duration : 0, onFinished);
}

export function GetBottomPadding(base = 0): number {
  return IsShowBottomSheet() ? base + 16 : base;
}

export function GetBottomPaddingForRiding(base = 0): number {
  return toolkitHost.isRiding() ? base + 16 : base;
}

export function GetBottomPaddingValue(base = 0): Animated.AnimatedInterpolation<number> {
  return heightValue.interpolate({ inputRange: [0, 10], outputRange: [base, base + 40], extrapolate: 'clamp' });
}

export function GetMainViewBackgroundColor(): string {
  return toolkitHost.isRiding() ? APP_COLOR.KIVOTER.GREY[1100] : APP_COLOR.KIVOTER.APP_BACKGROUND;
}

type ColorPair = { defaultColor: string; selectColor: string };

/** Colours that change while the sheet slides in. */
export function GetMainViewBackgroundValue(colors: { backgroundColor: ColorPair; iconColor: ColorPair }) {
  const blend = ({ defaultColor, selectColor }: ColorPair) =>
    heightValue.interpolate({
      inputRange: [10.1, 100],
      outputRange: [defaultColor, selectColor],
      extrapolate: 'clamp',
    });
  return { backgroundColor: blend(colors.backgroundColor), iconColor: blend(colors.iconColor) };
}

const RIDING_OPTIONS: IndicatorOptions = { timer: RIDING_FUNCTION_TIMEOUT, type: 'large' };

/** Covers the app-wide sheet until the caller ends it. */
export function showSheetBusy(options = RIDING_OPTIONS): EndBusy {
  return BottomSheet.sharedInstance ? showBusy(options, BottomSheet.sharedInstance) : () => {};
}

export function ShowBottomSheetIndicator(options = RIDING_OPTIONS): void {
  if (BottomSheet.sharedInstance) ShowIndicator(BottomSheet.sharedInstance, options);
}

export function HideBottomSheetIndicator(): void {
  if (BottomSheet.sharedInstance) HideIndicator(BottomSheet.sharedInstance);
  app.HideOptionSelectorIndicator();
}

export function IsShowBottomSheetIndicator(): boolean | undefined {
  if (BottomSheet.sharedInstance?.showIndicator) return true;
  return app.IsShowOptionSelectorIndicator();
}
