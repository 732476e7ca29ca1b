/*
 * Gives the map viewer its layer of buttons and a way to leave the page, using the animated value
 * of its caller and the navigation of the viewer it extends.
 */
import type { ReactNode } from 'react';
import type { Animated } from 'react-native';
import { ClassExtention } from '../../foundation/extension';
import { NavigationGoBack } from '../../navigation/registry';
import type { MapViewerHost } from '../types';
import { MapButtons } from './MapButtons';

export class MapViewer_Buttons extends ClassExtention<MapViewerHost> {
  renderButtons = ({ itemCardAnimatedValue }: { itemCardAnimatedValue: Animated.Value }): ReactNode => (
    <MapButtons itemCardAnimatedValue={itemCardAnimatedValue} />
  );

  closeMapViwer = (): void => NavigationGoBack({ navigation: this.target.props.navigation });
}
