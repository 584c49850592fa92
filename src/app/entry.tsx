import { AppRegistry, Text } from 'react-native';
import { registerRootComponent } from 'expo';
const A = () => <Text>hi</Text>;
registerRootComponent(A);
