import {StyleSheet, Text, View} from 'react-native';

export const App = () => (
  <View style={styles.page}>
    <Text>Торвен</Text>
  </View>
);

const styles = StyleSheet.create({page: {flex: 1, alignItems: 'center', justifyContent: 'center'}});
