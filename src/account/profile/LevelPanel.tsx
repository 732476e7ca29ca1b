/** The rider's level: picture, name, what is missing to the next level and the bar that fills towards it. */
import { Animated, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { Avatar } from '../../../OvRNLibrary/src/common/images/Avatar';
import { columnCenter } from '../../../OvRNLibrary/src/common/style/constants';
import { EscapeMarkup } from '../../../OvRNLibrary/src/common/text/markup';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { app } from '../../foundation/appFunctions';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { CurrentUserDataStore, type UserDataStore } from '../../foundation/user/store';
import { isValidString, Sprintf } from '../../foundation/values';
import { FieldPresenter } from './FieldPresenter';

const { GREEN, BLACK } = APP_COLOR.KIVOTER;

function LevelBadges({ store }: { store: UserDataStore }) {
  const showBenefits = () => app.NavigateSubPage({ menuKey: 'Main_GreenMemberShip' });
  // The hitSlop widens the touch area of the small badge by 10 on each side without changing the
  // layout.
  return (
    <View style={styles.badges}>
      <StyledText style={[styles.badge, styles.level]}>{store.getMembershipLevelText()}</StyledText>
      <Touchable role="button" hitSlop={10} onPress={() => ButtonPress(showBenefits)}>
        <StyledText style={[styles.badge, styles.benefits]}>
          {APP_TEXT('ACCOUNT', 'TITLE', 'LEVEL_BENEFITS')}
        </StyledText>
      </Touchable>
    </View>
  );
}

/**
 * A valid next_level decides the text. With gold and 120 points missing, GOLD and 120 are filled
 * in; without a next level the name of the present one is used.
 */
function description(store: UserDataStore): string {
  return isValidString(store.next_level)
    ? Sprintf(
        APP_TEXT('ACCOUNT', 'MESSAGE', 'MY_LEVEL_DESCRIPTION'),
        store.next_level.toUpperCase(),
        store.need_point_next_level,
      )
    : Sprintf(APP_TEXT('ACCOUNT', 'MESSAGE', 'HIGHST_LEVEL_DESCRIPTION'), store.getMembershipLevelText());
}

/** The points stand in a bubble that moves along the bar; a longer number makes it wider. */
function PointsBubble({ points, bar }: { points: number; bar: Animated.Value }) {
  // Before scaling, 99 points give a width of 24, 100 give 30, and 1000 give 36.
  const width = ScaleSize(points > 999 ? 36 : points > 99 ? 30 : 24);
  // The bubble starts at 2% and stops at 99%, so it keeps clear of the very ends. In between it
  // runs evenly: a bar value of 50 gives 3 + 49/98 of 96, which is 51%.
  const left = bar.interpolate({ inputRange: [0, 1, 99, 100], outputRange: ['2%', '3%', '99%', '99%'] });
  // The negative margin puts the middle of the bubble, not its left edge, at the position: a width
  // of 24 gives 1 - 12 = -11. It has to follow the width, or longer numbers would drift to the
  // right.
  return (
    <Animated.View style={[styles.bubble, { width, left, marginLeft: 1 - width / 2 }]}>
      <Image
        source={APP_IMAGES.LEVEL_BUBBLE as ImageSourcePropType}
        tintColor={GREEN[200]}
        resizeMode="stretch"
        style={styles.bubbleImage}
      />
      <StyledText style={styles.points}>{points}</StyledText>
    </Animated.View>
  );
}

/**
 * The owner of bar moves it from 0 to 100; fill and bubble both derive from it and so stay in
 * step. Avatar and nickname are read through CurrentUserDataStore inside propsRender, so that a
 * redraw of just that piece picks up the new value instead of the one from the last drawing of the
 * whole panel.
 */
export function LevelPanel({ store, bar }: { store: UserDataStore; bar: Animated.Value }) {
  // A full bar asks for 97% and the knob comes after it. On a track of 300 that is 291 + 14 = 305,
  // so the fill shrinks to 286 and the knob stays whole.
  const width = bar.interpolate({ inputRange: [0, 100], outputRange: ['0%', '97%'] });
  // Carries markup of its own and is therefore added after the nickname has been escaped. Escaped
  // together, the markup would appear as text; without escaping, signs in a nickname could act as
  // markup.
  const postfix = `[@S=16@C=${BLACK}~${APP_TEXT('APP_COMMON', 'USER_POSTPIX')}]`;
  return (
    <View style={styles.panel}>
      <View style={styles.person}>
        <FieldPresenter
          itemKey="avatar"
          presenterName="MyLevel_Avatar"
          propsRender={() => (
            <Avatar
              size={ScaleSize(60)}
              imageUrl={CurrentUserDataStore(store).avatar}
              defaultAvatar={APP_IMAGES.DEFAULT_PROFILE}
            />
          )}
        />
        <View style={styles.names}>
          <LevelBadges store={store} />
          <FieldPresenter
            itemKey="nickname"
            presenterName="MyLevel_nickname"
            propsRender={() => (
              <StyledText numberOfLines={1} style={styles.nickname}>
                {`${EscapeMarkup(CurrentUserDataStore(store).nickname ?? '')}${postfix}`}
              </StyledText>
            )}
          />
        </View>
      </View>
      <StyledText style={styles.description}>{description(store)}</StyledText>
      <View style={styles.track}>
        <Animated.View style={[styles.fill, { width }]} />
        <View style={styles.knob} />
      </View>
      <View style={styles.bubbleRow}>
        <PointsBubble points={store.membership.eco_point} bar={bar} />
      </View>
    </View>
  );
}

/** The panel's colour also fills what shows above it when the page is pulled down. */
const PULLED_SPACE = 600;
/**
 * Track, fill and knob share this height. Half of it as radius rounds the ends and makes the knob
 * a circle, so all three must change together.
 */
const BAR_HEIGHT = 14;

/**
 * The panel is drawn 600 higher and padded by 616, which leaves its content 16 below the place
 * where it would have begun. The bubble is positioned absolutely and adds no height, so bubbleRow
 * needs a fixed one of the same size. Sizes from ScaleSize are computed once, when the module
 * loads.
 */
const styles = StyleSheet.create({
  panel: {
    marginTop: -PULLED_SPACE,
    paddingTop: PULLED_SPACE + 16,
    paddingHorizontal: 20,
    paddingBottom: 16,
    backgroundColor: APP_COLOR.userLevelBackground,
  },
  person: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  names: { flex: 1, gap: 4 },
  badges: { flexDirection: 'row', gap: 6 },
  badge: {
    fontSize: ScaleSize(11),
    fontWeight: '600',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 4,
    overflow: 'hidden',
  },
  level: { color: GREEN[300], backgroundColor: APP_COLOR.appWeakGreen },
  benefits: { color: APP_COLOR.levelDescColor, backgroundColor: APP_COLOR.levelDescBackgroundColor },
  nickname: { fontSize: ScaleSize(24), fontWeight: 'bold', color: BLACK },
  description: { fontSize: ScaleSize(14), color: APP_COLOR.lowTextColor, marginTop: 16, marginBottom: 10 },
  track: {
    height: BAR_HEIGHT,
    borderRadius: BAR_HEIGHT / 2,
    backgroundColor: APP_COLOR.KIVOTER.GREY[400],
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
  },
  // It leaves the knob its room.
  fill: {
    flexShrink: 1,
    height: BAR_HEIGHT,
    borderTopLeftRadius: BAR_HEIGHT / 2,
    borderBottomLeftRadius: BAR_HEIGHT / 2,
    backgroundColor: GREEN[200],
  },
  knob: {
    width: BAR_HEIGHT,
    height: BAR_HEIGHT,
    borderRadius: BAR_HEIGHT / 2,
    backgroundColor: APP_COLOR.appWhite,
    borderWidth: 3,
    borderColor: GREEN[200],
  },
  bubbleRow: { height: ScaleSize(30), marginTop: 4 },
  bubble: { position: 'absolute', height: ScaleSize(30), ...columnCenter },
  bubbleImage: { position: 'absolute', width: '100%', height: '100%' },
  points: { fontSize: ScaleSize(11), fontWeight: 'bold', color: APP_COLOR.appWhite, marginTop: 4 },
});
