/*
 * Shows a checklist of parking rules under a strip of matching pictures, and closes itself shortly
 * after the last rule is ticked. A press on a rule goes to pressStep, whose answer moves two
 * separate states: how many rules are ticked, and which picture is in view. The guide itself has
 * no close timer; it calls the two closing functions it is given, and the container keeps the
 * timer and the closed flag behind them in refs. The close mark calls the same onClose that the
 * timer does, so closeFn runs at most once per mount.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { pressedByKey } from '../../../OvRNLibrary/src/common/base/keys';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { PLACE_HOLDERS } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { GetScriptData } from '../../foundation/scriptDocument';
import { IMAGE_HOST } from '../../foundation/settings';
import { isValidArray, isValidString, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { pressStep } from './parkingSteps';

type Step = { text?: string; image_url?: string };

const GREEN = '#0CB950';
const GREY = '#757575';
const CLOSING = 250;
/** A double press must not tick two rules. */
const BLOCKED = 300;

/**
 * A circle of radius 15 over one of 16 leaves a ring one unit wide in the border colour. The white
 * tick is drawn in both states, but cannot be seen on the white fill.
 */
export function GuideStepCheckIcon({ checked, borderColor = GREEN }: { checked: boolean; borderColor?: string }) {
  return (
    <Svg width={32} height={32}>
      <Circle cx={16} cy={16} r={16} fill={borderColor} />
      <Circle cx={16} cy={16} r={15} fill={checked ? GREEN : '#FFFFFF'} />
      <Path d="M10 16.5 L14.5 21 L22.5 12" stroke="#FFFFFF" strokeWidth={2.5} fill="none" strokeLinecap="round" />
    </Svg>
  );
}

export function GuideCloseButton({ onPress }: { onPress: () => void }) {
  return (
    <Touchable
      role="button"
      aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'CLOSE')}
      hitSlop={7}
      style={styles.close}
      onPress={onPress}
    >
      <Svg width={24} height={24}>
        <Path d="M5 5 L19 19 M19 5 L5 19" stroke="#9E9E9E" strokeWidth={2} />
      </Svg>
    </Touchable>
  );
}

type StepProps = { text: string; step: number; current: number; onPress: (step: number) => void };

/**
 * With current at 2, rules 0 and 1 are checked, but only rule 1 can still be pressed. Rule 2
 * already has its green ring, as the next to tick. Rule 3 is grey yet not disabled, so that a
 * press too early can be answered with a message.
 */
function GuideStep({ text, step, current, onPress }: StepProps) {
  const isReached = step <= current;
  const press = () => onPress(step);
  return (
    <Touchable
      role="checkbox"
      aria-checked={step < current}
      disabled={step < current - 1}
      style={styles.step}
      onPress={press}
      {...pressedByKey(' ', press)}
    >
      <GuideStepCheckIcon checked={step < current} borderColor={isReached ? GREEN : GREY} />
      <StyledText style={[styles.rule, { fontSize: ScaleSize(15) }, isReached ? styles.reached : styles.later]}>
        {text}
      </StyledText>
    </Touchable>
  );
}

/** One picture a rule. Only the ticks turn the pages. */
function GoodParkingImageSwiper({ page, guides, address }: { page: number; guides: Step[]; address: string }) {
  const view = useRef<ScrollView>(null);
  // The 32 is the card's margin of 16 on both sides, so the two have to change together. On a
  // screen 400 wide a picture is 368 wide and about 199.5 high, and page 2 starts at x = 736.
  const width = GetScreenSize().width - 32;
  const height = width * 0.5422;
  useEffect(() => view.current?.scrollTo({ x: page * width, animated: true }), [page, width]);
  return (
    <ScrollView
      ref={view}
      horizontal
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      style={[styles.pictures, { width, height }]}
    >
      {guides.map(({ image_url: file }, index) => (
        <PlaceHolderFastImage
          key={file ?? index}
          source={`${address}${file}`}
          placeholder={PLACE_HOLDERS.IMAGE_L}
          resizeMode="cover"
          style={{ width, height }}
        />
      ))}
    </ScrollView>
  );
}

interface Closing {
  /** Closes in a moment. Called once more meanwhile, it stays open. */
  onCloseTimer: () => void;
  /** True when it was about to close. */
  cancleCloseTimer: () => boolean;
}

/**
 * Read at each call, not once when the module loads, so a script document set later is still used.
 */
const script = (): AnyRecord => GetScriptData('POPUP_VIEWS', 'good_parking_popup') ?? {};

/** The rules with their pictures. */
export function GoodParkingGuide({
  onCloseTimer,
  cancleCloseTimer,
  style,
}: Closing & { style?: StyleProp<ViewStyle> }) {
  const { guide_list: list, image_base_url: base } = script();
  const guides: Step[] = isValidArray<Step>(list) ? list : [];
  // File names are joined on without a separator, so an address from the script has to end with a
  // slash, as the fallback does.
  const address: string = isValidString(base) ? base : `${IMAGE_HOST}/default/`;
  const [current, setCurrent] = useState(0);
  const [page, setPage] = useState(0);
  // A ref, because the next press must see the new time at once and nothing drawn depends on it.
  const blockedUntil = useRef(0);

  // With 4 rules, pressing rule 0 first gives next 1 and page 1; pressing it again takes the tick
  // back with next 0 and page -1. A press too early shows its message even during the block,
  // because that case is settled before the clock is read.
  const press = (step: number) => {
    const pressed = pressStep(step, current, guides.length);
    if (pressed === 'tooEarly') {
      ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'CONFIRM_PREV_STEP'), duration: 1500 });
      return;
    }
    // A tick at 1000 ms sets the limit to 1300: a press at 1299 is dropped, one at 1300 counts.
    if (!pressed || Date.now() < blockedUntil.current) return;
    blockedUntil.current = Date.now() + BLOCKED;
    setCurrent(pressed.next);
    // The page is not simply the number of ticks: no picture follows the last one, so the last
    // tick adds 0 and leaves it in view.
    setPage((before) => before + pressed.page);
    if (pressed.closes) onCloseTimer();
    else if (step === guides.length - 1) cancleCloseTimer();
  };

  return (
    <View style={style}>
      <GoodParkingImageSwiper page={page} guides={guides} address={address} />
      <ScrollView bounces={false} style={styles.steps}>
        {guides.map(({ text = '' }, step) => (
          <GuideStep key={text || step} text={text} step={step} current={current} onPress={press} />
        ))}
      </ScrollView>
    </View>
  );
}

export function GoodParkingPopup({ onClose, ...closing }: Closing & { onClose: () => void }) {
  const { main, description } = script().popupTitle ?? {};
  return (
    <View style={styles.column}>
      <View style={styles.card}>
        <View style={styles.titles}>
          {isValidString(main) && (
            <StyledText style={[styles.title, { fontSize: ScaleSize(20) }]}>{` ${main}`}</StyledText>
          )}
          {isValidString(description) && <StyledText style={styles.description}>{` ${description}`}</StyledText>}
        </View>
        <GoodParkingGuide {...closing} />
        <GuideCloseButton onPress={onClose} />
      </View>
    </View>
  );
}

/** Teaches where to park, rule by rule. Ticking the last one closes it. */
export function GoodParkingPopupContainer({ closeFn }: { closeFn?: () => void }) {
  // Set at once, without waiting for a render, and not reset while the container is mounted.
  const isClosed = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, leaving within the 250 ms would still run closeFn for a popup that is gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  // The id goes back to undefined because its presence is what tells that a close is pending.
  const cancleCloseTimer = () => {
    const isClosing = timer.current !== undefined;
    clearTimeout(timer.current);
    timer.current = undefined;
    return isClosing;
  };
  const onClose = () => {
    if (isClosed.current) return;
    isClosed.current = true;
    cancleCloseTimer();
    closeFn?.();
  };
  const onCloseTimer = () => {
    if (!cancleCloseTimer()) timer.current = setTimeout(onClose, CLOSING);
  };
  return <GoodParkingPopup onClose={onClose} onCloseTimer={onCloseTimer} cancleCloseTimer={cancleCloseTimer} />;
}

const styles = StyleSheet.create({
  column: { flex: 1, justifyContent: 'center' },
  card: { marginHorizontal: 16, borderRadius: 12, overflow: 'hidden', backgroundColor: '#F5F5F5' },
  titles: { padding: 16, paddingRight: 48, gap: 4 },
  title: systemWeights.bold,
  description: { color: GREY },
  pictures: { flexGrow: 0, borderTopWidth: 1, borderBottomWidth: 1, borderColor: '#E0E0E0' },
  steps: { maxHeight: 275, paddingVertical: 8 },
  step: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  rule: { flex: 1 },
  reached: { color: '#212121', ...systemWeights.semibold },
  later: { color: GREY, fontWeight: '300' },
  close: { position: 'absolute', right: 12, top: 12 },
});
