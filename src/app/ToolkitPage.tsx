import { Text } from 'react-native';

export function ToolkitPage() {
  return <Text>Toolkit</Text>;
}
