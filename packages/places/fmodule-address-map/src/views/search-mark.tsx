import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Loader} from '@lmco/dsgn-sstm/views';
import {useIsLate} from '@lmco/utils-views';
import {View} from 'react-native';

/** Most answers come sooner, and what only flashes looks like a fault. */
const SEEN_AFTER_MS = 300;

/** The field's magnifying glass, which turns into a quiet loader while the customer waits. */
export const SearchMark = ({isSearching}: {readonly isSearching: boolean}) => {
  const {styles, theme} = useStyles(stylesheet);
  const isSeen = useIsLate(SEEN_AFTER_MS, isSearching);
  return (
    <View style={styles.place}>
      {isSeen ? (
        <Loader size="xs" />
      ) : (
        <Icon name={IconNames.catalogSearch24} color={theme.colors.text.textSecondary} />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet({
  place: {width: 24, height: 24, alignItems: 'center', justifyContent: 'center'},
});
