/*
 * Shows the moving and layered views: ticker, zoom, shadow and endless wheel. The page keeps no
 * state; the views run on their own props and report through `logged`. Boxes of fixed size around
 * them set the room each one has.
 */
import { View } from 'react-native';
import { OvZoomView } from '../../../../OvRNLibrary/src/common/images/OvZoomView';
import { PlaceHolderFastImage } from '../../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { SnapInifinityList } from '../../../../OvRNLibrary/src/common/kept/SnapInifinityList';
import { Shadow } from '../../../../OvRNLibrary/src/common/style/Shadow';
import { Large2Text } from '../../../../OvRNLibrary/src/common/style/textStyles';
import { OvTicker } from '../../../../OvRNLibrary/src/common/kept/OvTicker';
import { StyledText } from '../../../../OvRNLibrary/src/common/text/StyledText';
import { PLACE_HOLDERS } from '../../../foundation/looks/images';
import { logged } from './events';
import { Example } from './Example';

/**
 * The labels run from `1 h` to `12 h`, one ahead of their index, so `initIndex={4}` stands for `5
 * h`.
 */
const HOURS = Array.from({ length: 12 }, (_, hour) => `${hour + 1} h`);
/**
 * Drawn in a box 280 wide, which it overflows, while the short text has the full width. It also
 * carries markup in mid-sentence.
 */
const LONG =
  'Free unlocks near every station today, from seven in the [@C=#0CB950@W=bold~morning] until the last train.';

/**
 * The wheel's row height of 36 is written twice, as `itemHeight` and in the drawn row, and both
 * must agree. Its height of 252 shows exactly seven rows; another row height needs a new multiple.
 */
export function MotionPage() {
  return (
    <>
      <Example title="Ticker, with a text that fits and one that does not">
        <View style={{ height: 32 }}>
          <OvTicker text="Short news" />
        </View>
        <View style={{ height: 32, width: 280 }}>
          <OvTicker text={LONG} initialShowAll onClick={logged('onClick')} />
        </View>
      </Example>
      <Example title="Zoom with two fingers">
        <View style={{ height: 160, overflow: 'hidden' }}>
          <OvZoomView componentDidZoom={logged('componentDidZoom')}>
            <PlaceHolderFastImage source={PLACE_HOLDERS.MAP_L} />
          </OvZoomView>
        </View>
      </Example>
      <Example title="Shadow">
        <Shadow topShadow shadowHeight={8} shadowColor="#00000033" style={{ height: 40, marginVertical: 10 }}>
          <StyledText>Between two bands</StyledText>
        </Shadow>
      </Example>
      <Example title="Endless wheel">
        <SnapInifinityList
          data={HOURS}
          itemHeight={36}
          initIndex={4}
          changeIndexFn={logged('changeIndexFn')}
          style={{ height: 252, width: 160 }}
          renderItem={({ item }) => (
            <View style={{ height: 36, alignItems: 'center', justifyContent: 'center' }}>
              <StyledText style={Large2Text}>{item}</StyledText>
            </View>
          )}
        />
      </Example>
    </>
  );
}
