import { createRef, type ReactNode } from 'react';
import { Animated, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import type { Navigation } from '../../../OvRNLibrary/src/common/base/host';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { BellNotificationCard } from '../../../OvRNLibrary/src/common/cells/BellNotificationCard';
import { NATIVE_DRIVER } from '../../../OvRNLibrary/src/common/overlays/animate';
import { RenderSVG } from '../../../OvRNLibrary/src/common/overlays/dimMask';
import { ShowIndicator } from '../../../OvRNLibrary/src/common/overlays/indicator';
import { ShowToast } from '../../../OvRNLibrary/src/common/overlays/toast';
import { GetScreenSize } from '../../../OvRNLibrary/src/common/style/screen';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { isFailure } from '../../api/errors';
import { SetAnalyticsActionEvent } from '../../foundation/analytics';
import { app } from '../../foundation/appFunctions';
import { atEachReturn } from '../../foundation/appState';
import { APP_COLOR } from '../../foundation/looks/colors';
import { APP_IMAGES } from '../../foundation/looks/images';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';
import { CheckCameraPermission } from '../../foundation/place/permissionChecks';
import { RegisterItemPresenter } from '../../foundation/refresh';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { GetScriptData } from '../../foundation/scriptDocument';
import { SetLocalCacheValue } from '../../foundation/stored/records';
import { withinTime } from '../../foundation/timing';
import { OwesForRide } from '../../foundation/user/store';
import { isRecord, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { ShowPopupViewer } from '../../navigation/viewers';
import { imageEdit } from '../../platform/imageEdit';
import { PhotoCamera } from '../../platform/photoCamera';
import type { PhotoCameraHandle } from '../../platform/photoCamera/types';
import { FindDynamicComponent } from '../../script/engine/components';
import { RenderCheckBox } from '../../script/view/controls';
import { IsPhotoCameraOpen } from './endPhoto';
import { takePicture, type Taken } from './takePicture';
import { uncoverApp } from '../covers';

const { BLACK, GREY } = APP_COLOR.KIVOTER;

interface Props {
  navigation?: Navigation;
  /** Gets nothing where no photo could be taken. The thumbnail is good until this page closes. */
  onCapturedImageFn?: (photo: Taken['photo'], thumbnail: Taken['thumbnail']) => void;
  /** What the service has to say of the ride. */
  feedback_banner?: AnyRecord;
  /** The end of the ride has told what it did to the rider's account. */
  isAccountKnown?: boolean;
}

interface State {
  isPermitted: boolean;
  /** The rider or the device gives none. He can go on without a photo. */
  isWithoutCamera: boolean;
  torch: boolean;
  /** The rider has read how to park well. */
  isCompleted: boolean;
  /** Before that nobody can say whether the ride is paid. */
  isAccountKnown: boolean;
}

const BANNER_TIME = 3000;
/** A camera needs a moment to start, and a photo may save the rider a fine. */
const LONGEST_START = 10_000;
const TIME_TO_READ = 5000;

/** Frames the parked vehicle and takes its photo. The page closes only with its navigator. */
export class ParkingPhotoCamera extends SafeMountComponent<Props, State> {
  static componentName = 'ParkingPhotoCamera';

  state: State = {
    isPermitted: false,
    isWithoutCamera: false,
    torch: false,
    isCompleted: false,
    isAccountKnown: this.props.isAccountKnown === true,
  };

  private readonly camera = createRef<PhotoCameraHandle>();
  private readonly bannerShown = new Animated.Value(1);
  private isReady = false;
  private isTaking = false;
  private thumbnail: Taken['thumbnail'] = null;
  private started = (): void => {};
  private readonly start = new Promise<void>((resolve) => {
    this.started = resolve;
  });

  didMount = (): (() => void) => {
    // A return to the app meanwhile must not put the home on top.
    app.ForceMainViewFocus(false);
    uncoverApp();
    SetLocalCacheValue('ParkingPhotoCamera', true);
    const leaveCamera = atEachReturn('ParkingPhotoCamera', this.startCamera);
    if (!this.state.isAccountKnown && !IsCurrentRiding()) {
      app.GetAccountInfo({ onFinished: this.takeAccount });
    }
    const stopFollowing = RegisterItemPresenter({ reference: this, itemKey: 'UserDataStore' });
    const hidden = Animated.timing(this.bannerShown, {
      toValue: 0,
      duration: 250,
      delay: BANNER_TIME,
      useNativeDriver: NATIVE_DRIVER,
    });
    hidden.start();
    return () => {
      hidden.stop();
      stopFollowing();
      leaveCamera();
      // An iPhone may have opened the next one on a new screen before this one goes.
      if (!IsPhotoCameraOpen()) SetLocalCacheValue('ParkingPhotoCamera');
      if (this.thumbnail) imageEdit.discard(this.thumbnail.uri);
    };
  };

  onBackPress = (): boolean => true;

  private takeAccount = (answer: unknown): void => {
    if (isRecord(answer) && !isFailure(answer)) this.setState({ isAccountKnown: true });
  };

  /** Runs again at each return: the rider may have allowed the camera in the system's settings meanwhile. */
  private startCamera = (): void => CheckCameraPermission(() => this.setState({ isPermitted: true }), this.missCamera);

  private missCamera = (): void => {
    this.started();
    this.setState({ isWithoutCamera: true });
  };

  private onReady = (): void => {
    this.isReady = true;
    this.started();
    // Another app may have held it, or the rider has allowed it only now.
    if (this.state.isWithoutCamera) this.setState({ isWithoutCamera: false });
  };

  private toggleTorch = (): void => {
    if (this.isReady) this.setState(({ torch }) => ({ torch: !torch }));
  };

  private showGuide = (): void => {
    void SetAnalyticsActionEvent({ eventName: 'GoodParkingPopup' });
    ShowPopupViewer({
      navigation: this.props.navigation,
      Element: FindDynamicComponent('GoodParkingPopupContainer'),
      transitionType: 'fadeIn',
      onClosed: () => this.setState({ isCompleted: true }),
    });
  };

  private takePhoto = async (): Promise<void> => {
    if (this.isTaking) return;
    this.isTaking = true;
    ShowIndicator();
    if (this.state.isPermitted) await withinTime(this.start, LONGEST_START, undefined);
    const { photo, thumbnail } = await takePicture(this.camera.current);
    // A phone without any room keeps no picture, and the next page looks as if all had gone well.
    if (!photo && !this.state.isWithoutCamera) {
      ShowToast({ message: APP_TEXT('RIDING', 'MESSAGE', 'PHOTO_IS_LOST'), duration: TIME_TO_READ });
    }
    this.thumbnail = thumbnail;
    this.props.onCapturedImageFn?.(photo, thumbnail);
  };

  render(): ReactNode {
    const { width, height } = GetScreenSize();
    const side = (width * 2) / 3 - 20;
    const square = { left: (width - side) / 2, top: (height - side) / 2 - 76, width: side, height: side };
    const hole = { left: square.left - 2, top: square.top - 2, width: side + 4, height: side + 4, radius: 6 };
    return (
      <View style={styles.page}>
        {this.state.isPermitted && (
          <PhotoCamera
            ref={this.camera}
            torch={this.state.torch}
            onReady={this.onReady}
            onError={this.missCamera}
            style={StyleSheet.absoluteFill}
          />
        )}
        <View style={[StyleSheet.absoluteFill, styles.untouchable]}>
          {RenderSVG({ masks: [hole], fillColor: '#00000099' })}
          <View style={[styles.square, square]}>
            {this.state.isWithoutCamera ? (
              <StyledText style={styles.missing}>{APP_TEXT('APP_COMMON', 'MESSAGE', 'UNAVAIABLE_CAMERA')}</StyledText>
            ) : (
              <Image
                source={APP_IMAGES.PARKING_GUIDE as ImageSourcePropType}
                resizeMode="contain"
                style={{ width: side * 0.75, height: side * 0.75 }}
              />
            )}
          </View>
        </View>
        <View style={[styles.foot, { paddingBottom: GetIPhoneXBottomSpace() + 16 }]}>
          {this.renderFeedback(width)}
          {this.renderGuide(side + 48)}
          {this.renderButtons()}
        </View>
      </View>
    );
  }

  private renderFeedback(width: number): ReactNode {
    const { feedback_banner } = this.props;
    if (!isRecord(feedback_banner)) return null;
    // It has just been said.
    const item = { ...feedback_banner, add_time: undefined };
    const rise = this.bannerShown.interpolate({ inputRange: [0, 1], outputRange: [-60, 0] });
    const moved = { opacity: this.bannerShown, transform: [{ translateY: rise }] };
    return (
      <Animated.View style={[styles.feedback, { width: Math.max(302, width - 68) }, moved]}>
        <BellNotificationCard item={item} withoutBorder textStyle={styles.feedbackText} />
      </Animated.View>
    );
  }

  private renderGuide(width: number): ReactNode {
    const { isCompleted, isAccountKnown } = this.state;
    const { riding_finished, description, button_title } =
      GetScriptData<AnyRecord>('POPUP_VIEWS', 'parking_photo_popup', 'title') ?? {};
    return (
      <View style={styles.guideRow}>
        <View style={[styles.guide, { width, minHeight: isCompleted ? 104 : 120 }]}>
          {!isCompleted &&
            isAccountKnown &&
            !IsCurrentRiding() &&
            (OwesForRide() ? (
              <StyledText style={styles.heading}>{APP_TEXT('ACCOUNT', 'TITLE', 'EXIST_UNPAID_FEE')}</StyledText>
            ) : (
              RenderCheckBox({
                size: 26,
                selected: true,
                text: riding_finished,
                textStyle: styles.heading,
                // Nobody ticks it, so it needs no room for a thumb, but it is no dim choice either: it says that the ride is over.
                style: { width: undefined, minHeight: 0, opacity: 1 },
              })
            ))}
          <StyledText style={[styles.description, { fontSize: ScaleSize(14), color: isCompleted ? BLACK : GREY[900] }]}>
            {description}
          </StyledText>
          {!isCompleted && (
            <Touchable role="link" onPress={() => ButtonPress(this.showGuide)} hitSlop={8}>
              <StyledText style={styles.link}>{button_title}</StyledText>
            </Touchable>
          )}
        </View>
      </View>
    );
  }

  private renderButtons(): ReactNode {
    const { torch } = this.state;
    const light = torch ? APP_IMAGES.CAMERA_FLASH_OFF : APP_IMAGES.CAMERA_FLASH_ON;
    return (
      <View style={styles.buttons}>
        <Touchable
          role="button"
          aria-label={APP_TEXT('RIDING', 'BUTTON', 'TURN_ON_FLASE')}
          style={styles.torch}
          onPress={() => ButtonPress(this.toggleTorch)}
        >
          <Image source={light as ImageSourcePropType} style={styles.torchIcon} />
        </Touchable>
        <Touchable
          role="button"
          aria-label={APP_TEXT('APP_COMMON', 'BUTTON', 'TAKE_PHOTO')}
          onPress={() => ButtonPress(this.takePhoto)}
        >
          <Image source={APP_IMAGES.CAMERA_BUTTON as ImageSourcePropType} style={styles.shutter} />
        </Touchable>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // Beside its tick it stays in the middle only while it is no wider than its words.
  heading: { flexGrow: 0, fontSize: 20, color: BLACK, ...systemWeights.bold },
  page: { flex: 1, backgroundColor: BLACK },
  untouchable: { pointerEvents: 'none' },
  square: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 4,
    borderRadius: 4,
    borderColor: '#33ff33CC',
  },
  missing: { color: '#FFFFFF', fontSize: 14, lineHeight: 20, textAlign: 'center' },
  foot: { flex: 1, justifyContent: 'flex-end', alignItems: 'center' },
  feedback: {
    minHeight: 60,
    borderRadius: 30,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    overflow: 'hidden',
    backgroundColor: '#ffffffCC',
  },
  feedbackText: { fontSize: 13, lineHeight: 17, color: GREY[900], ...systemWeights.semibold },
  guideRow: { height: 152, justifyContent: 'center' },
  guide: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: '#FFFFFFDD',
    paddingHorizontal: 4,
    paddingVertical: 8,
    gap: 6,
  },
  description: { textAlign: 'center', lineHeight: 20 },
  link: { fontSize: 13 },
  buttons: { width: '100%', height: 80, alignItems: 'center', justifyContent: 'center' },
  torch: { position: 'absolute', left: 16, width: 64, height: 64, alignItems: 'center', justifyContent: 'center' },
  torchIcon: { width: 32, height: 32 },
  shutter: { width: 80, height: 80 },
});
