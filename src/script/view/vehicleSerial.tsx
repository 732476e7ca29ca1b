/*
 * Makes the badges for a vehicle's number, which differ in measures and background. `serialBadge`
 * takes the looks once and returns a function from a number to the drawn text, so a badge is
 * called with the number itself and not placed as an element with props.
 */
import type { ReactNode } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { StyledText } from '../../../OvRNLibrary/src/common/text/StyledText';
import { APP_COLOR } from '../../foundation/looks/colors';
import { ScaleSize, systemWeights } from '../../foundation/looks/styles';

const serialBadge = (
  width: number,
  height: number,
  fontSize: number,
  paddingHorizontal: number,
  top: number,
  backgroundColor = APP_COLOR.appNewGreen,
) =>
  function Serial(number: string | number): ReactNode {
    // Width, height, font size and top padding are scaled to the screen, while the horizontal
    // padding is used as given. `top` counts on iOS only; the web centres the line by making it as
    // high as the badge.
    const size = {
      width: ScaleSize(width),
      height: ScaleSize(height),
      fontSize: ScaleSize(fontSize),
      paddingTop: Platform.OS === 'ios' ? ScaleSize(top) : 0,
      paddingHorizontal,
      backgroundColor,
      // Only Android centres a text vertically by itself.
      ...(Platform.OS === 'web' && { lineHeight: ScaleSize(height) }),
    };
    return <StyledText style={[styles.serial, size]}>{String(number)}</StyledText>;
  };

/** The badges that show a vehicle's number. */
export const VehicleSerial = serialBadge(80, 28, 14, 12, 6);
/** For the vehicle that a report is about. */
export const vehicleSerial = serialBadge(80, 28, 14, 12, 6, APP_COLOR.blackButton);
export const VehicleSerialS = serialBadge(70, 24, 13, 7, 4);

/**
 * Declared below the badges without harm, since `styles` is read only when one of them is drawn,
 * after the module has loaded.
 */
const styles = StyleSheet.create({
  serial: {
    ...systemWeights.bold,
    color: APP_COLOR.appWhite,
    textAlign: 'center',
    textAlignVertical: 'center',
    borderRadius: 2,
    overflow: 'hidden',
  },
});
