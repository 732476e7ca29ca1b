/*
 * Works out, purely in types, which names `app` offers and what each one takes. Every entry of the
 * tuple is the type of a function that returns a record of commands: the spread lists bring in the
 * groups of whole features, the single entries those of one component or module. `ReturnType` over
 * the tuple's members gives a union of these records, and `AllOf` merges it into the one type from
 * which `appFunctions.ts` builds its typed proxy. All imports are `import type`, so they vanish at
 * run time, and this low module loads none of the features it names. Listing a group here
 * registers nothing.
 */
import type { accountCommands } from '../account/start';
import type { FormFieldExtention } from '../forms/controller';
import type { formCommands } from '../forms/start';
import type { Compass } from '../map/buttons/Compass';
import type { FilterSelector } from '../map/buttons/FilterSelector';
import type { MapButtons } from '../map/buttons/MapButtons';
import type { ItemCard } from '../map/card/ItemCard';
import type { LocationItemDistance } from '../map/card/LocationItemDistance';
import type { LocationItemScrollTags } from '../map/card/LocationItemScrollTags';
import type { LocationItemTitle } from '../map/card/LocationItemTitle';
import type { loadingCommands } from '../map/MapScreenLoadingView';
import type { mapCommands } from '../map/start';
import type { cameraCommands } from '../map/viewer/cameraCommands';
import type { MapViewer } from '../map/viewer/MapViewer';
import type { MapViewer_Markers } from '../map/viewer/MapViewer_Markers';
import type { waitingCommands } from '../payments/beforeRide';
import type { NavigationButtonForTogglePaymentMethodsEditMode } from '../payments/methods/NavigationButtonForTogglePaymentMethodsEditMode';
import type { PaymentMethodsManagementScreen } from '../payments/methods/PaymentMethodsManagementScreen';
import type { paymentCommands } from '../payments/start';
import type { ParkingPhotoViewer } from '../riding/guides/ParkingPhotoViewer';
import type { RidingGuide } from '../riding/guides/RidingGuide';
import type { OperatingCard } from '../riding/operating/OperatingCard';
import type { OptionSelector } from '../riding/options/OptionSelector';
import type { PinInputView } from '../riding/scanner/PinInputView';
import type { QRCodeScanner } from '../riding/scanner/QRCodeScanner';
import type { QRScannerMask } from '../riding/scanner/QRScannerMask';
import type { ScannerBanner } from '../riding/scanner/ScannerBanner';
import type { ridingCommands } from '../riding/start';
import type { scriptCommands } from '../script/start';
import type { CountryButton } from '../script/view/CountryButton';
import type { App } from '../shell/App';
import type { LottieLayer } from '../shell/AppLottie';
import type { menuCommands } from '../shell/home/MainScreen';
import type { MainView } from '../shell/home/MainView';
import type { App_Linking } from '../shell/links';
import type { OtherNavigationLayer } from '../shell/OtherNavigation';
import type { SplashLayer } from '../shell/start/AppSplash';
import type { MainAPIExtention } from '../shell/start/locationInfos';
import type { shellCommands } from '../shell/start/modules';
import type { AppFunction } from './appFunctions';

/** Answered by whoever has asked the rider something. */
type AnswerCommands = () => Record<'DoOperation' | 'CancelOperation', AppFunction>;
/** Registered by other programs, or by what is kept for them. */
type OutsideCommands = () => Record<'updateBleState' | 'ShowBottomSheet', AppFunction>;

/** What a feature registers at its start, and what components answer while they are mounted. */
type CommandGroups = [
  ...typeof scriptCommands,
  ...typeof accountCommands,
  ...typeof formCommands,
  ...typeof mapCommands,
  ...typeof ridingCommands,
  ...typeof paymentCommands,
  ...typeof shellCommands,

  App['commands'],
  App_Linking['commands'],
  Compass['commands'],
  CountryButton['commands'],
  FilterSelector['commands'],
  FormFieldExtention['commands'],
  ItemCard['commands'],
  LocationItemDistance['commands'],
  LocationItemScrollTags['commands'],
  LocationItemTitle['commands'],
  LottieLayer['commands'],
  MainAPIExtention['commands'],
  MainView['commands'],
  MapButtons['commands'],
  MapViewer['commands'],
  MapViewer_Markers['commands'],
  NavigationButtonForTogglePaymentMethodsEditMode['commands'],
  OperatingCard['commands'],
  OptionSelector['commands'],
  OtherNavigationLayer['commands'],
  ParkingPhotoViewer['commands'],
  PaymentMethodsManagementScreen['commands'],
  PinInputView['commands'],
  QRCodeScanner['commands'],
  QRScannerMask['commands'],
  RidingGuide['commands'],
  ScannerBanner['commands'],
  SplashLayer['commands'],
  typeof cameraCommands,
  typeof loadingCommands,
  typeof menuCommands,
  typeof waitingCommands,
  AnswerCommands,
  OutsideCommands,
];

/**
 * Turns a union into an intersection. `Union extends unknown` holds for every member and is there
 * to make the condition distribute, so A | B becomes a union of functions, one taking A and one
 * taking B. Inferring one parameter type that suits them all then gives A & B. For { ShowMenu: F }
 * | { ShowToast: G } the result has both names, whereas `keyof` of the plain union would give only
 * names common to all members, here none. A name declared by two groups gets the intersection of
 * both function types, which acts as overloads, and `Parameters` reads only the last of those.
 */
type AllOf<Union> = (Union extends unknown ? (one: Union) => void : never) extends (all: infer All) => void
  ? All
  : never;

/** Whatever code may call as `app.Name(…)`. */
export type AppFunctions = AllOf<ReturnType<CommandGroups[number]>>;
