import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FakeSearchInput} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {readonly label: string; readonly onPress: () => void; readonly testID?: string};

/** Looks like a search field and opens the search. */
export const Search = ({label, onPress, testID}: Props) => (
  <View style={useStyles(stylesheet).styles.box}>
    <FakeSearchInput label={label} onSearchPress={onPress} testID={testID} />
  </View>
);

const stylesheet = createStyleSheet(({paddings}) => ({
  box: {paddingHorizontal: paddings.x8, paddingVertical: paddings.x4},
}));
