import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {AppRegistry, Pressable, Text} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated, {FadeIn} from 'react-native-reanimated';
import {SafeAreaProvider} from 'react-native-safe-area-context';

// An app without features that uses the same libraries. Our own first load is compared with it.
const Stack = createNativeStackNavigator();

const Screen = () => (
  <Animated.View entering={FadeIn}>
    <Pressable accessibilityRole="button">
      <Text>Готово</Text>
    </Pressable>
  </Animated.View>
);

const App = () => (
  <GestureHandlerRootView>
    <SafeAreaProvider>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Screen" component={Screen} />
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>
  </GestureHandlerRootView>
);

AppRegistry.registerComponent('empty', () => App);
AppRegistry.runApplication('empty', {rootTag: document.getElementById('root')});
