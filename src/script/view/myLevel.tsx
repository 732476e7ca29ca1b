import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { ForceUpdateComponent } from '../../../OvRNLibrary/src/common/base/ForceUpdateComponent';
import { GetLoggedUserDataStore, IsLoggedIn } from '../../foundation/user/store';

let levelPanel: ForceUpdateComponent | null = null;
const holdLevelPanel = (panel: ForceUpdateComponent | null) => {
  levelPanel = panel ?? levelPanel;
};

/** The rider's level; the panel drawn last is the one that `UpdateMyLevel` refreshes. */
export function RenderMyLevel(style: StyleProp<ViewStyle> = {}): ReactNode {
  // Nobody has an empty record, too.
  if (!IsLoggedIn()) return null;
  return (
    <ForceUpdateComponent
      ref={holdLevelPanel}
      propsRender={() => (
        <View style={style}>{GetLoggedUserDataStore()?.getField('renderMyLevel')?.(UpdateMyLevel)}</View>
      )}
    />
  );
}

export function UpdateMyLevel(): void {
  levelPanel?.forceUpdate();
}
