import { Image as RemoteImage, type ImageContentFit, type ImageLoadEventData } from 'expo-image';
import type { ReactNode } from 'react';
import { Animated, Image, StyleSheet, View, type ImageResizeMode, type StyleProp, type ViewStyle } from 'react-native';
import { isPackagedImage, type PackagedImage } from '../../../../src/foundation/looks/images';
import { absoluteFillObject } from '../../../../src/foundation/looks/styles';
import { isValidString, ShallowEqual } from '../../../../src/foundation/values';
import { SafeMountComponent } from '../base/SafeMountComponent';
import { moveValues, NATIVE_DRIVER } from '../overlays/animate';
import { COMMON_COLOR } from '../style/palette';
import { attemptAfterFailure, FIRST_ATTEMPT, RETRY_AFTER, type Attempt } from './attempts';

export type PictureSource = string | PackagedImage | null;

export type PlaceHolderFastImageProps = {
  /** A remote address or a packaged picture. */
  source?: PictureSource;
  /** The packaged picture that shows until the other one has loaded. */
  placeholder?: PackagedImage;
  style?: StyleProp<ViewStyle>;
  resizeMode?: ImageResizeMode;
  /** Retries before the picture is given up. */
  reloadCount?: number;
  onLoad?: (event: ImageLoadEventData) => void;
  onLoadFailed?: () => void;
  accessibilityLabel?: string;
};

type State = { source: PictureSource | undefined; attempt: Attempt };

const FADE_TIME = 100;
/** A picture that the device has kept is there sooner, and a placeholder before it would blink. */
const KEPT_PICTURE_WITHIN = 150;
const PULSE_TIME = 700;

const CONTENT_FIT: Record<ImageResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'none',
  repeat: 'cover',
  none: 'none',
};

/** The image view of every picture from the network: a placeholder while it loads, and retries when it fails. */
export class PlaceHolderFastImage extends SafeMountComponent<PlaceHolderFastImageProps, State> {
  static componentName = 'PlaceHolderFastImage';

  state: State = { source: this.props.source, attempt: FIRST_ATTEMPT };

  private loaded = true;
  private retryTimer: ReturnType<typeof setTimeout> | undefined;
  private placeholderTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly placeholderOpacity = new Animated.Value(0);
  private readonly pulse = new Animated.Value(1);
  private pulsing: Animated.CompositeAnimation | undefined;

  /** A new source starts with its own address, before anything is drawn under the ending of the old one. */
  static getDerivedStateFromProps({ source }: PlaceHolderFastImageProps, state: State): State | null {
    return source === state.source ? null : { source, attempt: FIRST_ATTEMPT };
  }

  didMount = (): (() => void) => {
    this.startLoading();
    return () => {
      clearTimeout(this.retryTimer);
      clearTimeout(this.placeholderTimer);
      this.pulsing?.stop();
    };
  };

  shouldComponentUpdate({ style }: PlaceHolderFastImageProps, next: State): boolean {
    const isSame = next.source === this.state.source && next.attempt === this.state.attempt;
    return !isSame || !ShallowEqual(StyleSheet.flatten(style), StyleSheet.flatten(this.props.style));
  }

  componentDidUpdate(_props: PlaceHolderFastImageProps, before: State): void {
    // A new size loads nothing, so nothing would take a placeholder away again.
    if (before.source === this.state.source) return;
    clearTimeout(this.retryTimer);
    this.loaded = true;
    this.showPlaceHolder({ show: false, animated: false });
    this.startLoading();
  }

  showPlaceHolder({ show, animated = true }: { show: boolean; animated?: boolean }): void {
    this.pulsing?.stop();
    if (show && isPackagedImage(this.props.placeholder)) {
      const to = (toValue: number) =>
        Animated.timing(this.pulse, { toValue, duration: PULSE_TIME, useNativeDriver: NATIVE_DRIVER });
      this.pulsing = Animated.loop(Animated.sequence([to(0.4), to(1)]));
      this.pulsing.start();
    }
    const move = { value: this.placeholderOpacity, to: show ? 1 : 0 };
    moveValues([move], animated ? FADE_TIME : 0, undefined, NATIVE_DRIVER);
  }

  /** Browsers do not report the start of a load, so it counts from the drawing on. */
  private startLoading(): void {
    // Without a picture there is nothing to wait for, so it does not pulse.
    if (!isValidString(this.state.source)) this.placeholderOpacity.setValue(isPackagedImage(this.state.source) ? 0 : 1);
    if (!isValidString(this.state.source) || isSvg(this.state.source) || !this.loaded) return;
    this.loaded = false;
    clearTimeout(this.placeholderTimer);
    this.placeholderTimer = setTimeout(() => !this.loaded && this.showPlaceHolder({ show: true }), KEPT_PICTURE_WITHIN);
  }

  private onLoad = (attempt: Attempt, event: ImageLoadEventData): void => {
    if (!this.isMounted() || attempt !== this.state.attempt) return;
    if (!this.loaded) {
      this.loaded = true;
      this.showPlaceHolder({ show: false });
    }
    this.props.onLoad?.(event);
  };

  private onError = (attempt: Attempt): void => {
    if (!this.isMounted() || attempt !== this.state.attempt) return;
    const next = attemptAfterFailure(attempt, this.props.reloadCount ?? 15);
    if (!next) {
      this.pulsing?.stop();
      this.props.onLoadFailed?.();
      return;
    }
    clearTimeout(this.retryTimer);
    this.retryTimer = setTimeout(() => this.setState({ attempt: next }), RETRY_AFTER);
  };

  render(): ReactNode {
    const { placeholder, style } = this.props;
    const { source } = this.state;
    if (isSvg(source)) return <View style={style} />;
    return (
      <View style={[styles.frame, style]}>
        {this.drawPicture()}
        {isPackagedImage(placeholder) && (
          <Animated.View
            style={[
              styles.placeholder,
              { backgroundColor: COMMON_COLOR.placeholderBackground, opacity: this.placeholderOpacity },
            ]}
          >
            <Animated.Image source={placeholder} resizeMode="contain" style={[styles.full, { opacity: this.pulse }]} />
          </Animated.View>
        )}
      </View>
    );
  }

  private drawPicture(): ReactNode {
    const { resizeMode = 'cover', accessibilityLabel } = this.props;
    const { source, attempt } = this.state;
    if (isPackagedImage(source)) {
      return (
        <Image
          source={source}
          resizeMode={resizeMode}
          style={styles.cover}
          accessible={isValidString(accessibilityLabel)}
          accessibilityLabel={accessibilityLabel ?? ''}
        />
      );
    }
    if (!isValidString(source)) return null;
    return (
      <RemoteImage
        // A view of its own for each attempt, or an address that failed before would not be asked for again.
        key={`${source} ${attempt.retries}`}
        source={source + attempt.ending}
        contentFit={CONTENT_FIT[resizeMode]}
        cachePolicy="disk"
        accessible={isValidString(accessibilityLabel)}
        accessibilityLabel={accessibilityLabel}
        style={styles.cover}
        onLoad={(event) => this.onLoad(attempt, event)}
        onError={() => this.onError(attempt)}
      />
    );
  }
}

const isSvg = (source: unknown): boolean =>
  typeof source === 'string' && source.slice(source.lastIndexOf('.') + 1).toLowerCase() === 'svg';

const styles = StyleSheet.create({
  frame: {
    width: '100%',
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  cover: { ...absoluteFillObject, width: '100%', height: '100%' },
  placeholder: { ...absoluteFillObject, pointerEvents: 'none' },
  full: { width: '100%', height: '100%', backgroundColor: 'transparent' },
});
