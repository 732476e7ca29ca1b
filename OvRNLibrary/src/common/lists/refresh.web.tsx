/*
 * Gives a list in the browser a refresh button by putting it into the list's header, above the
 * header that the list already has. The result has no `refreshControl`, and the inset and offset
 * options are not used. During a refresh the button is disabled and shows a spinner.
 */
import { isValidElement } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ButtonPress } from '../base/press';
import { COMMON_COLOR } from '../style/palette';
import { RenderVectorIcon } from '../text/icons';
import { ownText } from '../text/ownTexts';
import type { RefreshOptions, RefreshProps } from './refreshTypes';

/** A mouse cannot pull a list down, so a small button lies above the rows. */
export function refreshProps({ onRefresh, refreshing, ListHeaderComponent: Header }: RefreshOptions): RefreshProps {
  // Without a way to refresh there is no button, and the header goes back as it came.
  if (!onRefresh) return { ListHeaderComponent: Header };
  // A header can be an element, a component or absent. Only a component must first be made into an
  // element to stand among the children.
  const ownHeader = isValidElement(Header) || !Header ? Header : <Header />;
  return {
    ListHeaderComponent: (
      <>
        <View style={styles.place}>
          <Pressable
            role="button"
            aria-label={ownText('REFRESH')}
            disabled={refreshing}
            onPress={() => ButtonPress(onRefresh)}
            style={styles.button}
          >
            {refreshing ? (
              <ActivityIndicator size="small" color={COMMON_COLOR.lightIcon} />
            ) : (
              RenderVectorIcon({
                vectorIconNames: { materialIconName: 'refresh' },
                iconSize: 20,
                iconStyle: { color: COMMON_COLOR.lightIcon },
              })
            )}
          </Pressable>
        </View>
        {ownHeader}
      </>
    ),
  };
}

const styles = StyleSheet.create({
  place: { alignItems: 'flex-end', paddingHorizontal: 8, paddingTop: 4, paddingBottom: 12 },
  button: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#FFFFFFCC',
    boxShadow: '0px 1px 4px #00000033',
  },
});
