import {combineTestID} from '@lmco/utils-views';
import {memo, type PropsWithChildren} from 'react';
import {StyleSheet, View} from 'react-native';

export interface TestIdWrapperProps extends PropsWithChildren {
  index: number;
}

/** Wraps the content of a tab, so that automated tests can distinguish the tabs. */
export const TestIdWrapper = memo<TestIdWrapperProps>(({index, children}) => (
  <View style={styles.box} testID={combineTestID('TabContent', String(index))}>
    {children}
  </View>
));

const styles = StyleSheet.create({box: {flex: 1}});
