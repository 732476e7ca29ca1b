/*
 * Draws two layers over the map: a floating one with the filter, the compass and the location
 * button, and a row at the bottom whose contents come from a script. PlaceMapButtons turns heights
 * and the riding state into pairs of distances, for a closed and an open sheet, and the layers
 * slide between them. The riding state, the tracking mode and the script are read while drawing
 * and not subscribed to, so whoever changes one of them has to call UpdateMapButtons afterwards.
 */
import type { ReactNode } from 'react';
import { Animated, Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ButtonPress } from '../../../OvRNLibrary/src/common/base/press';
import { SafeMountComponent } from '../../../OvRNLibrary/src/common/base/SafeMountComponent';
import { Touchable } from '../../../OvRNLibrary/src/common/base/Touchable';
import { GetBottomSheetHeightValue } from '../../../OvRNLibrary/src/common/overlays/sheets';
import { layerStyle } from '../../../OvRNLibrary/src/common/style/layers';
import { GetIPhoneXBottomSpace } from '../../../OvRNLibrary/src/common/style/spacing';
import { answerWhileMounted, app } from '../../foundation/appFunctions';
import { ExcuteFunction } from '../../foundation/extension';
import { APP_IMAGES } from '../../foundation/looks/images';
import { RIDING_BOTTOM_BUTTON_HEIGHT } from '../../foundation/looks/styles';
import { IsCurrentRiding } from '../../foundation/rideStore';
import { isValidNumber, type AnyRecord } from '../../foundation/values';
import { APP_TEXT } from '../../foundation/words/texts';
import { GetScript } from '../../script/engine/scripts';
import { DynamicComponentView } from '../../script/view/DynamicComponentView';
import { GetItemCardBottomPadding } from '../card/spacing';
import { GetLocationTrackingMode, LocationTrackingMode, type TrackingMode } from '../mapStore';
import { PlaceMapButtons } from '../rules/placement';
import type { LocationItem } from '../types';
import { Compass } from './Compass';
import { FilterSelector } from './FilterSelector';
import { ROUND } from './looks';

/**
 * The type asks for an entry for each mode, so a new mode without a picture does not compile.
 */
const PICTURES: Record<TrackingMode, ImageSourcePropType> = {
  [LocationTrackingMode.LocationTrackingNone]: APP_IMAGES.MAP_BUTTON_NONE as ImageSourcePropType,
  [LocationTrackingMode.LocationTrackingPosition]: APP_IMAGES.MAP_BUTTON_TRACKING as ImageSourcePropType,
  [LocationTrackingMode.LocationTrackingPositionHeading]: APP_IMAGES.MAP_BUTTON_HEADING as ImageSourcePropType,
};

/**
 * The label stands before the props of the node, so one that the script brings along wins.
 */
const propsOfButton = ({ key, props }: { key: string; props: AnyRecord }): AnyRecord =>
  key === 'ring_kivo_button' ? { accessibilityLabel: APP_TEXT('PICTURE', 'RING'), ...props } : props;

type Update = { locationItem?: LocationItem; itemCardHeight?: number; finished?: () => void };

/**
 * The buttons over the map. They are drawn anew by `UpdateMapButtons` only; while a sheet moves they follow it by animated
 * values.
 */
export class MapButtons extends SafeMountComponent<{ itemCardAnimatedValue: Animated.Value }> {
  static componentName = 'MapButtons';

  /**
   * Not part of the state, so a change shows only with the forced drawing. After an update with
   * 300 and another without a height it is still 300.
   */
  private cardHeight = 0;

  commands() {
    return {
      UpdateMapButtons: ({ itemCardHeight, finished }: Update = {}) => {
        // Without a height a card is closing, and the buttons follow it down.
        if (isValidNumber(itemCardHeight)) this.cardHeight = itemCardHeight;
        // The callback runs after the drawing has been committed, so finished finds the buttons
        // placed for the new height.
        this.forceUpdate(() => ExcuteFunction(finished));
      },
    };
  }

  didMount = (): (() => void) => answerWhileMounted(this.commands());

  render(): ReactNode {
    const script = GetScript('MapButtons');
    const isRiding = IsCurrentRiding();
    const bottomPadding = GetItemCardBottomPadding();
    const { floating, floatingOnRide, row } = PlaceMapButtons({
      buttonHeight: script.buttonHeight ?? RIDING_BOTTOM_BUTTON_HEIGHT,
      bottomPadding,
      bottomSpace: GetIPhoneXBottomSpace(),
      cardHeight: this.cardHeight,
      isRiding,
    });
    // The pairs are distances upwards, and translateY counts downwards, hence the minus signs. A
    // pair of [20, 300] gives -20 for a sheet at 0, -160 halfway and -300 at 1. Clamping holds the
    // buttons at these ends when a sheet overshoots.
    const follow = (sheet: Animated.Value, [closed, open]: [number, number]) =>
      sheet.interpolate({ inputRange: [0, 1], outputRange: [-closed, -open], extrapolate: 'clamp' });
    const ridingSheet = GetBottomSheetHeightValue();
    // The two sheets add up: with [20, 300] for the card and [0, 100] for the riding sheet, an
    // open card alone gives -300 and both open give -400. A resting distance that stood in both
    // pairs would be counted twice.
    const height = Animated.add(
      follow(this.props.itemCardAnimatedValue, floating),
      follow(ridingSheet, floatingOnRide),
    );
    // During a ride an empty View takes the place of the filter. With space-between a single child
    // would move to the left edge, and the column belongs on the right.
    return (
      <>
        <Animated.View style={[styles.floating, { transform: [{ translateY: height }] }]}>
          {isRiding ? <View /> : <FilterSelector />}
          <View style={styles.column}>
            <Compass />
            <Touchable
              role="button"
              aria-label={APP_TEXT('PICTURE', 'MY_LOCATION')}
              onPress={() => ButtonPress(() => app.GoMyLocation())}
            >
              <Image source={PICTURES[GetLocationTrackingMode()]} style={ROUND} />
            </Touchable>
          </View>
        </Animated.View>
        <Animated.View
          style={[
            styles.row,
            { paddingBottom: bottomPadding, transform: [{ translateY: follow(ridingSheet, row) }] },
            // Behind the riding sheet nobody sees it, but keyboards and screen readers would find it.
            isRiding && styles.gone,
          ]}
        >
          <DynamicComponentView
            scripts={script}
            defaultKey="MapButtons"
            style={styles.rowContent}
            getPropsForKey={propsOfButton}
          />
        </Animated.View>
      </>
    );
  }
}

/**
 * With box-none the layers themselves take no touches, so the map can be moved between the buttons
 * while these still react.
 */
const styles = StyleSheet.create({
  floating: {
    position: 'absolute',
    bottom: 0,
    left: 16,
    right: 16,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  column: { gap: 8, pointerEvents: 'box-none' },
  row: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'box-none', ...layerStyle('topMostPopup') },
  gone: { display: 'none' },
  rowContent: { flexDirection: 'row', justifyContent: 'space-between', pointerEvents: 'box-none' },
});
