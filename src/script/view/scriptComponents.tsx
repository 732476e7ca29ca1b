import { createElement, type ComponentType, type ReactNode } from 'react';
import { ActivityIndicator, Animated, Image, ScrollView, View, type ImageProps, type ViewStyle } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { Badge } from '../../../OvRNLibrary/src/common/images/Badge';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { OvTextHolderInput } from '../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import { OvTextInput } from '../../../OvRNLibrary/src/common/inputs/OvTextInput';
import { PagingViewer } from '../../../OvRNLibrary/src/common/lists/PagingViewer';
import { VectorIcon } from '../../../OvRNLibrary/src/common/text/icons';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { TimeDurationText, TimerText, TimeStampText } from '../../../OvRNLibrary/src/common/timers/timeTexts';
import { WebViewer } from '../../../OvRNLibrary/src/common/web/WebViewer';
import { APP_IMAGES, PLACE_HOLDERS } from '../../foundation/looks/images';
import { isValidString } from '../../foundation/values';
import { Lottie } from '../../platform/lottie';
import type { LottieProps } from '../../platform/lottie/types';
import { Video } from '../../platform/video';
import { BannerScrollView } from './BannerScrollView';
import { DynamicComponentView } from './DynamicComponentView';
import { ScriptMessagePopup } from './ScriptMessagePopup';
import { ScriptCheckBox, ScriptSwitch } from './ScriptSwitch';

/** Views of the platform have no use for what every script component gets. */
function plain(Type: ComponentType<any>) {
  // The two names are taken out only to keep them from `props`; whatever else came in, children
  // included, goes on unchanged. `plain` runs once per entry while the module loads, so each
  // component keeps its identity. Calling it during a render would make a new type each time, and
  // React would mount the view afresh.
  return function PlatformComponent({ navigation: _, getFunctionPropsForKey: __, ...props }: any): ReactNode {
    return createElement(Type, props);
  };
}

/** A script may name an animation that only a later version of the app has. */
const KnownLottie = (props: LottieProps): ReactNode => (props.source ? <Lottie {...props} /> : null);

/** `placeholder` names the packaged picture that stands in until the one from the network is there. */
function ScriptImage({ placeholder, ...props }: ImageProps & { placeholder?: string; style?: ViewStyle }): ReactNode {
  // A packaged picture has a number as its source, and reading `uri` from a number gives
  // undefined. Like a missing source, it therefore ends in the plain `Image` below.
  const { uri } = (props.source ?? {}) as { uri?: unknown };
  const standIn = (APP_IMAGES as Record<string, any>)[placeholder ?? ''];
  if (!standIn || !isValidString(uri)) return <Image {...props} />;
  const { resizeMode, style, accessibilityLabel } = props;
  return <PlaceHolderFastImage {...{ resizeMode, style, accessibilityLabel }} source={uri} placeholder={standIn} />;
}

/** A swipe pager of packaged pictures. */
class ImageSwiper extends SafeMountComponent<{ images?: string[] }> {
  static componentName = 'ImageSwiper';

  /**
   * Pages are keyed by position, so the same name may stand in `images` twice. Without `images`
   * the pager is drawn with no pages.
   */
  render(): ReactNode {
    return (
      <View style={{ flex: 1, backgroundColor: '#FFFFFF' }}>
        <PagingViewer>
          {this.props.images?.map((name, page) => (
            <PlaceHolderFastImage
              key={`Image_${page}`}
              source={(APP_IMAGES as Record<string, any>)[name]}
              placeholder={PLACE_HOLDERS.IMAGE_L}
              resizeMode="contain"
              style={{ flex: 1 }}
            />
          ))}
        </PagingViewer>
      </View>
    );
  }
}

/** Some scripts call it so. */
export const DynamicPagingViewer = PagingViewer;

/** What scripts can draw without any screen of the app. */
export const scriptComponents = {
  View: plain(View),
  ScrollView: plain(ScrollView),
  AnimatedView: plain(Animated.View),
  Text: plain(StyledText),
  Image: plain(ScriptImage),
  Icon: plain(VectorIcon),
  Lottie: plain(KnownLottie),
  Touchable: plain(Touchable),
  Indicator: plain(ActivityIndicator),
  Video: plain(Video),
  SharedElement: plain(View),
  ImageSwiper,
  Switch: ScriptSwitch,
  CheckBox: ScriptCheckBox,
  BannerScrollView,
  DynamicComponentView,
  ScriptMessagePopup,
  Badge,
  PagingViewer,
  DynamicPagingViewer,
  WebViewer,
  TextInput: OvTextInput,
  TextHolderInput: OvTextHolderInput,
  TimerText,
  TimeStampText,
  TimeDurationText,
};
