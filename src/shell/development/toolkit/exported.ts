/*
 * Gathers the exports of many modules into one object, with the export's name as the key. The
 * modules are imported as whole namespaces, since a namespace gives both the list of names and a
 * view of each value as it stands now. `MODULES` puts them in order, and `exportedByName` walks
 * that list and sets up one getter per name, so values are looked up later and not copied. A
 * further module needs two entries, the import and a place in `MODULES`; the import alone leaves
 * its names out.
 */
import * as ForceUpdateComponentModule from '../../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import * as SafeMountComponentModule from '../../../../OvRNLibrary/src/common/base/SafeMountComponent';
import * as hapticsModule from '../../../../OvRNLibrary/src/common/base/haptics';
import * as hostModule from '../../../../OvRNLibrary/src/common/base/host';
import * as pressModule from '../../../../OvRNLibrary/src/common/base/press';
import * as SoftShadowModule from '../../../../OvRNLibrary/src/common/style/SoftShadow';
import * as constantsModule from '../../../../OvRNLibrary/src/common/style/constants';
import * as layersModule from '../../../../OvRNLibrary/src/common/style/layers';
import * as paletteModule from '../../../../OvRNLibrary/src/common/style/palette';
import * as screenModule from '../../../../OvRNLibrary/src/common/style/screen';
import * as spacingModule from '../../../../OvRNLibrary/src/common/style/spacing';
import * as textSizesModule from '../../../../OvRNLibrary/src/common/style/textSizes';
import * as textStylesModule from '../../../../OvRNLibrary/src/common/style/textStyles';
import * as OvTextModule from '../../../../OvRNLibrary/src/common/text/OvText';
import * as StyledTextModule from '../../../../OvRNLibrary/src/common/text/StyledText';
import * as fontsModule from '../../../../OvRNLibrary/src/common/text/fonts';
import * as iconsModule from '../../../../OvRNLibrary/src/common/text/icons';
import * as markupModule from '../../../../OvRNLibrary/src/common/text/markup';
import * as textScaleModule from '../../../../OvRNLibrary/src/common/text/textScale';
import * as ShowCheckBoxModule from '../../../../OvRNLibrary/src/common/buttons/ShowCheckBox';
import * as ShowColorButtonModule from '../../../../OvRNLibrary/src/common/buttons/ShowColorButton';
import * as ToggleSwitchModule from '../../../../OvRNLibrary/src/common/buttons/ToggleSwitch';
import * as buttonGroupsModule from '../../../../OvRNLibrary/src/common/buttons/buttonGroups';
import * as switchesModule from '../../../../OvRNLibrary/src/common/buttons/switches';
import * as AvatarModule from '../../../../OvRNLibrary/src/common/images/Avatar';
import * as BadgeModule from '../../../../OvRNLibrary/src/common/images/Badge';
import * as PlaceHolderFastImageModule from '../../../../OvRNLibrary/src/common/images/PlaceHolderFastImage';
import * as UnreadMarkModule from '../../../../OvRNLibrary/src/common/images/UnreadMark';
import * as attemptsModule from '../../../../OvRNLibrary/src/common/images/attempts';
import * as listRowsModule from '../../../../OvRNLibrary/src/common/images/listRows';
import * as touchablesModule from '../../../../OvRNLibrary/src/common/images/touchables';
import * as actionSheetModule from '../../../../OvRNLibrary/src/common/popups/actionSheet';
import * as menuItemsModule from '../../../../OvRNLibrary/src/common/popups/menuItems';
import * as menuPagesModule from '../../../../OvRNLibrary/src/common/popups/menuPages';
import * as messageBoxModule from '../../../../OvRNLibrary/src/common/popups/messageBox';
import * as popupMenuModule from '../../../../OvRNLibrary/src/common/popups/popupMenu';
import * as bridgeModule from '../../../../OvRNLibrary/src/common/web/bridge';
import * as pageRulesModule from '../../../../OvRNLibrary/src/common/web/pageRules';
import * as WebViewerModule from '../../../../OvRNLibrary/src/common/web/WebViewer';
import * as ListCellModule from '../../../../OvRNLibrary/src/common/lists/ListCell';
import * as OvCountryPickerModule from '../../../../OvRNLibrary/src/common/lists/OvCountryPicker';
import * as OvFlatListModule from '../../../../OvRNLibrary/src/common/lists/OvFlatList';
import * as OvRecyclerListModule from '../../../../OvRNLibrary/src/common/lists/OvRecyclerList';
import * as PageDotsModule from '../../../../OvRNLibrary/src/common/lists/PageDots';
import * as PagingViewerModule from '../../../../OvRNLibrary/src/common/lists/PagingViewer';
import * as rowsModule from '../../../../OvRNLibrary/src/common/lists/rows';
import * as AppLayerModule from '../../../../OvRNLibrary/src/common/overlays/AppLayer';
import * as BottomSheetModule from '../../../../OvRNLibrary/src/common/overlays/BottomSheet';
import * as DraggableModule from '../../../../OvRNLibrary/src/common/overlays/Draggable';
import * as TouchZoneModule from '../../../../OvRNLibrary/src/common/overlays/TouchZone';
import * as animateModule from '../../../../OvRNLibrary/src/common/overlays/animate';
import * as appInstanceModule from '../../../../OvRNLibrary/src/common/overlays/appInstance';
import * as dimMaskModule from '../../../../OvRNLibrary/src/common/overlays/dimMask';
import * as indicatorModule from '../../../../OvRNLibrary/src/common/overlays/indicator';
import * as sheetsModule from '../../../../OvRNLibrary/src/common/overlays/sheets';
import * as slotModule from '../../../../OvRNLibrary/src/common/overlays/slot';
import * as toastModule from '../../../../OvRNLibrary/src/common/overlays/toast';
import * as tooltipLayerModule from '../../../../OvRNLibrary/src/common/overlays/tooltipLayer';
import * as tooltipModule from '../../../../OvRNLibrary/src/common/overlays/tooltip';
import * as tooltipPlacementModule from '../../../../OvRNLibrary/src/common/overlays/tooltipPlacement';
import * as topMostPopupModule from '../../../../OvRNLibrary/src/common/overlays/topMostPopup';
import * as stringsModule from '../../../../OvRNLibrary/src/common/text/strings';
import * as OvTextHolderInputModule from '../../../../OvRNLibrary/src/common/inputs/OvTextHolderInput';
import * as OvTextInputModule from '../../../../OvRNLibrary/src/common/inputs/OvTextInput';
import * as maskBoxesModule from '../../../../OvRNLibrary/src/common/inputs/maskBoxes';
import * as timerRegistryModule from '../../../../OvRNLibrary/src/common/timers/registry';
import * as timeTextsModule from '../../../../OvRNLibrary/src/common/timers/timeTexts';
import * as TableSectionModule from '../../../../OvRNLibrary/src/common/cells/TableSection';
import * as cellContentModule from '../../../../OvRNLibrary/src/common/cells/cellContent';
import * as OvZoomViewModule from '../../../../OvRNLibrary/src/common/images/OvZoomView';
import * as ShadowModule from '../../../../OvRNLibrary/src/common/style/Shadow';
import * as TouchableModule from '../../../../OvRNLibrary/src/common/base/Touchable';
import * as keptModule from '../../../../OvRNLibrary/src/common/kept';

import * as FormFieldScriptViewModule from '../../../forms/FormFieldScriptView';
import * as SliderSelectButtonModule from '../../../forms/fields/SliderSelectButton';

/** Every module whose functions and components stand in `window.toolkit`. */
const MODULES: object[] = [
  ForceUpdateComponentModule,
  SafeMountComponentModule,
  hapticsModule,
  hostModule,
  pressModule,
  SoftShadowModule,
  constantsModule,
  layersModule,
  paletteModule,
  screenModule,
  spacingModule,
  textSizesModule,
  textStylesModule,
  OvTextModule,
  StyledTextModule,
  fontsModule,
  iconsModule,
  markupModule,
  textScaleModule,
  ShowCheckBoxModule,
  ShowColorButtonModule,
  ToggleSwitchModule,
  buttonGroupsModule,
  switchesModule,
  AvatarModule,
  BadgeModule,
  PlaceHolderFastImageModule,
  UnreadMarkModule,
  attemptsModule,
  listRowsModule,
  touchablesModule,
  actionSheetModule,
  menuItemsModule,
  menuPagesModule,
  messageBoxModule,
  popupMenuModule,
  bridgeModule,
  pageRulesModule,
  WebViewerModule,
  ListCellModule,
  OvCountryPickerModule,
  OvFlatListModule,
  OvRecyclerListModule,
  PageDotsModule,
  PagingViewerModule,
  rowsModule,
  stringsModule,
  OvTextHolderInputModule,
  OvTextInputModule,
  maskBoxesModule,
  timerRegistryModule,
  timeTextsModule,
  TableSectionModule,
  cellContentModule,
  OvZoomViewModule,
  ShadowModule,
  TouchableModule,
  FormFieldScriptViewModule,
  SliderSelectButtonModule,
  keptModule,
  // After the kept menu sheet, which has a `BottomSheet` too.
  AppLayerModule,
  BottomSheetModule,
  DraggableModule,
  TouchZoneModule,
  animateModule,
  appInstanceModule,
  dimMaskModule,
  indicatorModule,
  sheetsModule,
  slotModule,
  toastModule,
  tooltipLayerModule,
  tooltipModule,
  tooltipPlacementModule,
  topMostPopupModule,
];

/** All exports by name. They are read when asked for, since some of them change, such as the palette. */
export function exportedByName(): Record<string, unknown> {
  // A new object for each call, so a caller that changes its copy does not disturb another. The
  // names are added through `defineProperty`, which the type checker does not follow; callers see
  // only the wide `Record` type and must check or cast what they take out.
  const all = {};
  // Names share one flat space, so when two modules export the same name the later one in
  // `MODULES` wins. With `BottomSheet`, the pass over `keptModule` first defines the menu sheet's
  // getter, and the pass over `BottomSheetModule` then puts its own in place. Moving the overlay
  // modules above `keptModule` would turn that round without any error. The same holds for
  // `default`: of several modules with a default export, only the last would be reachable.
  for (const module of MODULES) {
    // Types and interfaces leave nothing behind at run time, so only values such as functions,
    // components and constants appear here. The set of names is fixed at the time of the call,
    // whereas their values are not. A new export in a listed module shows up without any change to
    // this code.
    for (const name of Object.keys(module)) {
      // Both flags are false unless given. Without `enumerable` the names would be missing from
      // `Object.keys` and from a spread of the result. Without `configurable` the second
      // definition of a name that two modules share would throw a TypeError and end the loop.
      // There is no setter, so assigning to one of these properties does not replace the export:
      // strict code throws, other code ignores it.
      Object.defineProperty(all, name, {
        enumerable: true,
        configurable: true,
        // `module` and `name` are new constants in each pass, so every getter keeps its own pair.
        // The lookup goes through the namespace at the moment of reading: if a module reassigns an
        // exported variable from A to B after this call, the property gives B, where a stored
        // `value` would still give A. The cast is needed because `object` allows no access by a
        // string.
        get: () => (module as Record<string, unknown>)[name],
      });
    }
  }
  // Hand the object on as it is. A spread or `Object.assign` would run every getter once and keep
  // the results as plain values, which no longer follow later changes.
  return all;
}
