import { Text } from 'react-native';

export function PlatformPage() {
  return <Text>Platform</Text>;
}
