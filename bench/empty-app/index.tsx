import {NavigationContainer} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {AppRegistry, Pressable, Text} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import Animated, {FadeIn} from 'react-native-reanimated';
import {SafeAreaProvider} from 'react-native-safe-area-context';

// What any app of these libraries has before it does anything: the measure for our own first load.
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
