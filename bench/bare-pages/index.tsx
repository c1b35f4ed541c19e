import {createNavigationContainerRef, NavigationContainer, useNavigation} from '@react-navigation/native';
import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {AppRegistry, Image, Pressable, ScrollView, StyleSheet, Text, View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import type {Content} from '../press';

// A screen with only plain views, texts and images, opened by a press. Our own screens are compared with it.
type Pages = {readonly First: undefined; readonly Page: {readonly content: Content}};

const Stack = createNativeStackNavigator<Pages>();

const First = () => {
  const {navigate} = useNavigation<{navigate(name: 'Page', params: Pages['Page']): void}>();
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() =>
        navigate('Page', {content: (globalThis as unknown as {readonly content: Content}).content})
      }
    >
      <Text>Открыть</Text>
    </Pressable>
  );
};

const PICTURE = {uri: 'data:image/gif;base64,R0lGODlhAQABAIAAAGYzAP///yH5BAAAAAAALAAAAAABAAEAAAICRAEAOw=='};
/** Number of DOM elements around an image in a browser. */
const FRAMES = 2;

const Page = ({route}: {readonly route: {readonly params: Pages['Page']}}) => {
  const {views, texts, pictures} = route.params.content;
  const cells = Math.max(1, views - pictures * FRAMES);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {Array.from({length: cells}, (_, i) => (
        <View key={i} style={styles.cell}>
          {Array.from({length: Math.ceil((texts - i) / cells)}, (_, place) => (
            <Text key={place} style={styles.text}>
              Томаты
            </Text>
          ))}
          {Array.from({length: Math.ceil((pictures - i) / cells)}, (_, place) => (
            <Image key={place} source={PICTURE} style={styles.picture} />
          ))}
        </View>
      ))}
      <View testID="Last" style={styles.cell} />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start'},
  cell: {minWidth: 12, minHeight: 8, padding: 1, borderRadius: 4, backgroundColor: '#F4F4F4'},
  text: {fontSize: 8, color: '#222222'},
  picture: {width: 12, height: 12},
});

const container = createNavigationContainerRef();
Object.assign(globalThis, {leave: () => container.goBack()});

const App = () => (
  <SafeAreaProvider>
    <NavigationContainer ref={container}>
      <Stack.Navigator>
        <Stack.Screen name="First" component={First} />
        <Stack.Screen name="Page" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>
  </SafeAreaProvider>
);

AppRegistry.registerComponent('bare', () => App);
AppRegistry.runApplication('bare', {rootTag: document.getElementById('root')});
