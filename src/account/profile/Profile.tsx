/** The rider's own card on the home and on the riding screen. Its layout is a view script, filled in here. */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { EscapeMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { ScaleSize } from '../../foundation/looks/styles';
import { GetDeviceLocale } from '../../foundation/words/locale';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetLoggedUserDataStore, IsLoggedIn, type UserDataStore } from '../../foundation/user/store';
import { CloneScript, isValidString, Sprintf, type AnyRecord } from '../../foundation/values';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { RenderComponent, type NodeHooks } from '../../script/view/render';
import { creditText } from './fieldTexts';

const { GREEN, GREY, SUB_RED, WHITE } = APP_COLOR.KIVOTER;

/** Of a level that the service has not said yet. */
const UNKNOWN_NEED = 100;

/**
 * A function and not a constant, so that whether a ride is on is asked at each drawing and the
 * card changes its palette with it.
 */
const colors = () =>
  IsCurrentRiding()
    ? { level: GREY[400], bar: GREY[400], track: GREY[900], points: GREY[400], text: GREY[700], total: GREY[700] }
    : { level: GREEN[300], bar: GREEN[300], track: WHITE, points: GREEN[200], text: GREY[900], total: GREY[1100] };

/**
 * Three cases in order: the account's own `profile_text`, then the script's text with the nickname
 * put in for `%s`, then the script's text unchanged.
 */
function greeting(store: UserDataStore | undefined, text: unknown): unknown {
  if (isValidString(store?.profile_text)) return store.profile_text;
  // 'Hello %s' with the nickname 'Rider' gives 'Hello Rider'. Only the nickname is escaped: the
  // template may carry markup, but brackets in a name must not be read as such.
  return isValidString(text) && text.includes('%s') ? Sprintf(text, EscapeMarkup(store?.nickname ?? '')) : text;
}

/**
 * The sign of `value` picks the wording, while the amount shown is `display_value`. A value of
 * -500 gives the unpaid fee in red; 0 or no deposit at all gives the credit label, followed by
 * nothing if there is no amount.
 */
function credit(store: UserDataStore | undefined): string {
  const { value, display_value } = store?.available_deposit ?? {};
  return (value ?? 0) < 0
    ? `${APP_TEXT('APP_COMMON', 'UNPAID_FEE')}  [@C=${SUB_RED}@W=900~${display_value ?? ''}]`
    : `${APP_TEXT('APP_COMMON', 'CREDIT')} ${creditText(display_value, colors().points) ?? ''}`;
}

/**
 * Keyed by the keys of the script's text nodes. Each entry gets the account and the text that the
 * script holds, which only `greeting` uses.
 */
const TEXTS: Record<string, (store: UserDataStore | undefined, text: unknown) => unknown> = {
  loggedInUserProfileText: greeting,
  loggedInUserCredit: credit,
  // The unit is trimmed because the space before it is already written here.
  loggedInUserCoupon: (store) => `${store?.new_coupon ?? 0} ${APP_TEXT('APP_COMMON', 'COUPON_NUM').trim()}`,
};

/** Level, the bar that fills towards the next one, and the points. */
function LevelLine({ store }: { store: UserDataStore | undefined }) {
  const { membership, next_level_index = 0, current_percent_next_level = 0, need_point_next_level } = store ?? {};
  const points = membership?.eco_point ?? 0;
  // The entry of the next level in the table. An index past its end gives 0, which is never more
  // than the points and so leads to the highest level below.
  const required = membership?.table[next_level_index]?.points_required ?? 0;
  const need = `(${APP_TEXT('ACCOUNT', 'TITLE', 'NEXT_LEVEL')} ${need_point_next_level ?? UNKNOWN_NEED}P)`;
  // With 1000 points required, 10 points show what is still needed, and 1000 points show the
  // highest level, as the comparison is strict.
  const next = required > points ? need : APP_TEXT('ACCOUNT', 'TITLE', 'HIGHEST_LEVEL');
  const { level, bar, track, points: pointsColor, text, total } = colors();
  // `||` and not `??`, so that an empty level name falls back to 'WHITE' as well.
  const words = [membership?.level.toUpperCase() || 'WHITE', APP_TEXT('ACCOUNT', 'TITLE', 'LEVEL')];
  // Thai puts the word for level before the level's name. `toReversed` makes a new array and
  // leaves `words` as it is.
  const name = (GetDeviceLocale() === 'TH' ? words.toReversed() : words).join(' ');
  // Goes into the markup below as a JSON style, so that only the level's name is underlined and
  // not the text after it.
  const underlined = JSON.stringify({ textDecorationLine: 'underline' });
  const showGuide = () => app.NavigateSubPage({ menuKey: 'Main_GreenMemberShip' });
  return (
    <View style={styles.level}>
      <Touchable role="button" onPress={() => ButtonPress(showGuide)} style={styles.progress}>
        <StyledText numberOfLines={1} ellipsizeMode="middle" style={[styles.levelText, { color: text }]}>
          {`[@C=${level}@JSON=${underlined}~${name}]  ${next}`}
        </StyledText>
        <View style={[styles.track, { backgroundColor: track }]}>
          <View style={[styles.bar, { backgroundColor: bar, width: `${current_percent_next_level}%` }]} />
        </View>
      </Touchable>
      <StyledText style={[styles.points, { color: total }]}>
        {`[@S=${ScaleSize(22)}@W=900@C=${pointsColor}~${points}] / ${required} P`}
      </StyledText>
    </View>
  );
}

/**
 * Both scripts are optional; `RenderMyProfile` passes neither, and `render` names a default layout
 * for each case.
 */
interface ProfileProps {
  style?: StyleProp<ViewStyle>;
  loggedInUserScript?: AnyRecord;
  loggedOutUserScript?: AnyRecord;
  navigation?: Navigation;
}

export class Profile extends SafeMountComponent<ProfileProps> {
  static componentName = 'Profile';

  /**
   * Registered under the key of the account store, to be drawn again when that item is refreshed.
   * The function that comes back is passed on as the cleanup.
   */
  didMount = (): (() => void) => RegisterItemPresenter({ reference: this, itemKey: 'UserDataStore' });

  /**
   * Built anew at each drawing. The account is read once here, so the texts, the avatar and the
   * level line of one drawing agree.
   */
  private hooks(): NodeHooks {
    const store = GetLoggedUserDataStore();
    const avatar = isValidString(store?.avatar) ? { uri: store.avatar } : APP_IMAGES.DEFAULT_PROFILE;
    return {
      // `Object.hasOwn` keeps a script key such as 'constructor' from finding a method of the
      // prototype; a key without an entry keeps the script's text.
      getTextForKey: ({ key, text }) => (Object.hasOwn(TEXTS, key) ? TEXTS[key](store, text) : text),
      // Replaces only the source of the avatar node; its other props stay as the script wrote
      // them.
      getPropsForKey: ({ key, props }) => (key === 'loggedInUserProfileAvatar' ? { ...props, source: avatar } : props),
      renderForKey: (key) => (key === 'UserLevel' ? <LevelLine key={key} store={store} /> : null),
    };
  }

  render(): ReactNode {
    // Each drawing gets a clone of its script, so the object in the props is not the one handed to
    // the renderer. The hooks go only to the logged-in card, as they fill in account data.
    const { style, loggedInUserScript, loggedOutUserScript, navigation } = this.props;
    const shared = { target: this, navigation };
    return (
      <View style={style}>
        {IsLoggedIn()
          ? RenderComponent({
              ...shared,
              ...this.hooks(),
              script: CloneScript(loggedInUserScript),
              defaultKey: 'renderLoggedInCard',
            })
          : RenderComponent({
              ...shared,
              script: CloneScript(loggedOutUserScript),
              defaultKey: 'renderLoggedOutCard',
            })}
      </View>
    );
  }
}

export const RenderMyProfile = (props: Pick<ProfileProps, 'navigation' | 'style'>): ReactNode => <Profile {...props} />;

const styles = StyleSheet.create({
  level: { flexDirection: 'row', alignItems: 'flex-end', height: 46, marginBottom: 10 },
  // Static, so that its text is as wide as the whole row: in some languages it needs the room above the points too.
  progress: { position: 'static', flex: 1, height: '100%', justifyContent: 'flex-end', marginRight: 20 },
  levelText: { position: 'absolute', top: 2, left: 0, right: 0, fontSize: ScaleSize(12), fontWeight: '600' },
  track: { height: 8, borderRadius: 2, overflow: 'hidden', marginBottom: 9 },
  bar: { height: '100%' },
  points: { fontSize: ScaleSize(14) },
});
