/*
 * Shows the toolkit's pictures, badges, avatars, small buttons and list rows, and logs picture
 * loads and presses of the toolkit's buttons. Two pieces of state change what is seen: the list of
 * picture names, which a button lengthens by two, and a count that feeds three of the badges and
 * one unread mark. The other examples have fixed properties.
 */
import { useState } from 'react';
import { Animated, View } from 'react-native';
import { Avatar } from '../../../../OvRNLibrary/src/common/images/Avatar';
import { Badge } from '../../../../OvRNLibrary/src/common/images/Badge';
import {
  LoadMoreIndicator,
  NoMoreItemView,
  RenderFromNow,
  RenderNextArrow,
} from '../../../../OvRNLibrary/src/common/images/listRows';
import { RenderNavgationTitle } from '../../../../OvRNLibrary/src/common/kept/navigationTitle';
import { PlaceHolderFastImage } from '../../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import {
  RenderDeleteButton,
  RenderTouchableArea,
  RenderTouchableIcon,
} from '../../../../OvRNLibrary/src/common/images/touchables';
import { UnreadMark } from '../../../../OvRNLibrary/src/common/images/UnreadMark';
import { PLACE_HOLDERS } from '../../../foundation/looks/images';
import { SERVICE_ADDRESS } from '../../../foundation/settings';
import { logged } from './events';
import { Example } from './Example';
import { Press } from './Press';

/**
 * Four pictures of 72 with gaps of 20 take 4 × 72 + 3 × 20 = 348; a narrower page wraps them, and
 * the six there are after the button is pressed need 532 for one line.
 */
const row = { flexDirection: 'row', gap: 20, alignItems: 'center', flexWrap: 'wrap' } as const;
const picture = { width: 72, height: 72, borderRadius: 8 };
/**
 * A name is the last part of the address, the React key and the label in the log, so the names
 * have to differ.
 */
const PICTURES = ['ok.png', 'slow.png', 'drawing.SVG'];
/** Asked for by hand: browsers report each address that fails as an error of the page. */
const FAILING = ['late', 'none'];

export function ImagesPage() {
  // Starts at 3, equal to the `minCount` of the second badge, so one press of “Fewer” takes it
  // below that limit. “Fewer” stops at 0, where the first unread mark is told it is read; the
  // badge with a format is given one more than the count.
  const [count, setCount] = useState(3);
  // The function form creates the animated value once and state keeps it across renders; a new one
  // each time would part the avatar from the value it was given. It stays at 1 here.
  const [busy] = useState(() => new Animated.Value(1));
  // The button sets the whole list from the two constants instead of adding to the current one, so
  // a second press gives the same five names and no doubled keys. The first three keep their keys
  // and are not mounted again.
  const [pictures, setPictures] = useState(PICTURES);
  return (
    <>
      <Example title="Pictures: ok, slow, a vector file">
        <View style={row}>
          {pictures.map((name) => (
            <PlaceHolderFastImage
              key={name}
              source={`${SERVICE_ADDRESS}/toolkit/${name}`}
              placeholder={PLACE_HOLDERS.IMAGE_D}
              style={picture}
              onLoad={() => logged('onLoad')(name)}
              onLoadFailed={() => logged('onLoadFailed')(name)}
            />
          ))}
          <PlaceHolderFastImage source={PLACE_HOLDERS.MAP_L} style={picture} />
        </View>
        <Press actions={{ 'Also late, and none at all': () => setPictures([...PICTURES, ...FAILING]) }} />
      </Example>
      <Example title="Badge">
        <View style={[row, { paddingTop: 8 }]}>
          {[
            { count },
            { count, minCount: 3 },
            { count: 100 },
            { count: 7, maxCount: 5 },
            { count: count + 1, format: '[@ICOMOON=9~close]%d' },
          ].map((props, index) => (
            <Badge key={index} {...props}>
              <View style={{ width: 40, height: 40, borderRadius: 8, backgroundColor: '#E9EBEE' }} />
            </Badge>
          ))}
        </View>
        <Press actions={{ Fewer: () => setCount(Math.max(0, count - 1)), More: () => setCount(count + 1) }} />
      </Example>
      <Example title="Avatars and unread marks">
        <View style={row}>
          <Avatar size={60} onPress={(avatar) => setTimeout(() => avatar.hidePlaceholder(), 1000)} />
          <Avatar size={60} showMark />
          <Avatar size={60} indicatorAnimatedValue={busy} />
          <UnreadMark isRead={count === 0} />
          <UnreadMark size={16} color="#0CB950" />
        </View>
      </Example>
      <Example title="Small buttons">
        <View style={row}>
          {RenderTouchableIcon({ iconName: { featherName: 'search' }, onButtonPress: logged('search') })}
          {RenderTouchableIcon({ iconName: { featherName: 'slash' } })}
          <View style={{ width: 60, height: 60, backgroundColor: '#E9EBEE' }}>
            {RenderDeleteButton({ deleteFn: logged('deleteFn'), size: 24 })}
          </View>
          <View style={{ width: 80, height: 44, borderWidth: 1, borderColor: '#C8CFDC' }}>
            {RenderTouchableArea(logged('RenderTouchableArea'))}
          </View>
          {RenderNextArrow({ size: 10 })}
          {RenderFromNow({ fromNow: '3 hours ago' })}
        </View>
      </Example>
      <Example title="Rows of lists, and a title bar">
        <NoMoreItemView message="No rides yet" style={{ height: 60 }} />
        <LoadMoreIndicator />
        {RenderNavgationTitle({
          title: 'Ride history',
          leftIconName: { featherName: 'chevron-left' },
          leftButtonFn: logged('leftButtonFn'),
          rightIconName: { featherName: 'filter' },
          rightButtonFn: logged('rightButtonFn'),
          rightButtonEnabled: false,
        })}
      </Example>
    </>
  );
}
