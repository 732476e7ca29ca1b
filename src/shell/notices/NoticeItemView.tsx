/*
 * Shows the picture of a notice in a scroll view and opens its web page on a press. The height is
 * unknown until the picture has loaded; `fit` then works it out from the real size and the state
 * redraws the page. Only a notice with both a title and an address can be pressed.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { PlaceHolderFastImage } from '../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { PLACE_HOLDERS } from '../../foundation/looks/images';
import { isValidString } from '../../foundation/values';
import { ShowWebpageViewer } from '../../navigation/viewers';

interface Props {
  navigation?: Navigation;
  item?: { title?: string; url?: string; image_url?: string };
}

/** A notice that is one picture, as wide as the screen. */
export class NoticeItemView extends SafeMountComponent<Props, { height?: number }> {
  static componentName = 'NoticeItemView';

  /**
   * Without a height the content grows to fill the scroll view, which gives the placeholder its
   * room.
   */
  state: { height?: number } = {};

  /**
   * Keeps the proportions at full screen width. A picture of 800 by 1200 on a screen 400 wide gets
   * 400 / 800 * 1200 = 600. A width of zero is left out, since the division would give no usable
   * height.
   */
  private fit = ({ source: { width, height } }: { source: { width: number; height: number } }): void => {
    if (width > 0) this.setState({ height: (GetScreenSize().width / width) * height });
  };

  /**
   * Asks for the same two values as `opens` in `render`. Change both together, or a button could
   * do nothing when pressed.
   */
  private open = (): void => {
    const { title, url } = this.props.item ?? {};
    if (isValidString(title) && isValidString(url)) {
      ShowWebpageViewer({ navigation: this.props.navigation, title, url });
    }
  };

  render(): ReactNode {
    const { item } = this.props;
    const { height } = this.state;
    // Decides role and press alike, so a screen reader hears of a button only where a press leads
    // somewhere.
    const opens = isValidString(item?.title) && isValidString(item?.url);
    return (
      <ScrollView contentContainerStyle={height ? { height } : styles.filling}>
        <Touchable
          role={opens ? 'button' : 'img'}
          aria-label={item?.title}
          disabled={!opens}
          onPress={() => ButtonPress(this.open)}
          style={styles.picture}
        >
          <PlaceHolderFastImage
            source={item?.image_url}
            placeholder={PLACE_HOLDERS.IMAGE_L}
            resizeMode="contain"
            onLoad={this.fit}
          />
        </Touchable>
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({ filling: { flexGrow: 1 }, picture: { flex: 1 } });
