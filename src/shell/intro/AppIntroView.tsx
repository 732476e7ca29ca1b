/*
 * Shows the onboarding as a slider over the whole view: each picture of `ONBOARDING_IMAGES`
 * becomes a page, with the text that `GetOnboardItem` finds under the same index. `IntroSlider`
 * does the swiping, the dots and the button, and gets its labels, dot looks and text styles from
 * here. The press on the last page's button comes back through `onDoneBtnClick` to `closeFn`; the
 * view does not take itself away, that is up to its owner.
 */
import type { ReactNode } from 'react';
import { Image, Platform, StatusBar, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { ZINDEX } from '../../../OvRNLibrary/src/common/style/layers';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ONBOARDING_IMAGES } from '../../foundation/looks/images';
import { ScaleSize } from '../../foundation/looks/styles';
import { APP_TEXT } from '../../foundation/words/texts';
import { getValidObject, isValidString } from '../../foundation/values';
import { IntroSlider } from './IntroSlider';

interface Slide {
  title: string;
  description?: string;
  titleColor: string;
  descriptionColor: string;
  backgroundColor: string;
  titleFontSize: number;
  descriptionFontSize: number;
}

export function GetOnboardItem(index: number): Slide {
  // The description is optional, so its presence is looked up in the whole text table before
  // `APP_TEXT` is asked for it. Without one the field is undefined, and `Page` leaves the line
  // out.
  const hasDescription = getValidObject(APP_TEXT(), 'ON_BOARD_MESSAGE_V2', index, 'description');
  return {
    title: APP_TEXT('ON_BOARD_MESSAGE_V2', index, 'title'),
    description: hasDescription ? APP_TEXT('ON_BOARD_MESSAGE_V2', index, 'description') : undefined,
    titleColor: APP_COLOR.onboardTitle,
    descriptionColor: APP_COLOR.onboardDescriptionColor,
    backgroundColor: APP_COLOR.appWhite,
    titleFontSize: ScaleSize(24),
    descriptionFontSize: ScaleSize(15),
  };
}

interface Props {
  /** Runs at the end. */
  closeFn?: () => void;
  /** Also under the status bar. */
  fullScreen?: boolean;
}

/**
 * `IntroSlider` passes these pairs on to the dots with its `transform`, which blends the two ends
 * by the scroll position: half way between two pages an opacity of 1 and 0.5 gives 0.75.
 */
const DOTS = {
  opacity: { active: 1, inactive: 0.5 },
  backgroundColor: { active: '#34D384', inactive: '#CFF6DF' },
  width: { active: 28, inactive: 11 },
  borderRadius: { active: 50, inactive: 7 },
};

/** How to ride, in six pictures. */
export class AppIntroView extends SafeMountComponent<Props> {
  static componentName = 'AppIntroView';

  didMount = (): void => {
    StatusBar.setBarStyle('dark-content');
    // The two calls below exist for Android alone. Together they let the page draw under the
    // status bar without a coloured strip.
    if (this.props.fullScreen !== true || Platform.OS !== 'android') return;
    StatusBar.setTranslucent(true);
    StatusBar.setBackgroundColor('transparent', false);
  };

  render(): ReactNode {
    return (
      <View style={[StyleSheet.absoluteFill, { [ZINDEX]: 1 }]}>
        <IntroSlider
          showSkipButton={false}
          doneBtnLabel={APP_TEXT('APP_COMMON', 'TITLE', 'START_EN')}
          nextBtnLabel={APP_TEXT('APP_COMMON', 'TITLE', 'NEXT_EN')}
          animationDotStyles={DOTS}
          customStyles={{ controllText: styles.label, nextButtonText: styles.label }}
          onDoneBtnClick={() => this.props.closeFn?.()}
        >
          {ONBOARDING_IMAGES.map((picture, index) => (
            <Page
              key={`onboardScreen_${index}`}
              slide={GetOnboardItem(index)}
              picture={picture as ImageSourcePropType}
            />
          ))}
        </IntroSlider>
      </View>
    );
  }
}

/**
 * The text block has a fixed height, so the picture stands at the same place whether or not there
 * is a description. The picture's box is a square as wide as the screen, and `contain` keeps the
 * whole picture in it. Line heights follow the font: 24 gives 33.6, 15 gives 21.
 */
function Page({ slide, picture }: { slide: Slide; picture: ImageSourcePropType }) {
  const { title, description, titleFontSize, descriptionFontSize } = slide;
  const { width } = GetScreenSize();
  return (
    <View style={[styles.page, { backgroundColor: slide.backgroundColor, paddingBottom: ScaleSize(32) }]}>
      <View style={[styles.texts, { height: ScaleSize(102), paddingHorizontal: ScaleSize(32) }]}>
        <StyledText
          numberOfLines={10}
          style={[styles.title, { color: slide.titleColor, fontSize: titleFontSize, lineHeight: titleFontSize * 1.4 }]}
        >
          {title}
        </StyledText>
        {isValidString(description) && (
          <StyledText
            numberOfLines={10}
            style={[
              styles.description,
              {
                marginTop: ScaleSize(8),
                color: slide.descriptionColor,
                fontSize: descriptionFontSize,
                lineHeight: descriptionFontSize * 1.4,
              },
            ]}
          >
            {description}
          </StyledText>
        )}
      </View>
      <Image
        source={picture}
        resizeMode="contain"
        style={{ width, height: width, marginTop: ScaleSize(24), marginBottom: ScaleSize(48) }}
      />
    </View>
  );
}

/**
 * `label` is laid over the slider's own label style: the size of 20 set there stays, the weight
 * comes from here.
 */
const styles = StyleSheet.create({
  label: { fontWeight: 'bold', paddingRight: 0 },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  texts: { justifyContent: 'center' },
  title: { fontWeight: 'bold', textAlign: 'center' },
  description: { fontWeight: '500', textAlign: 'center' },
});
