import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Loader} from '@lmco/dsgn-sstm/views';
import {useIsTakingLong} from '@lmco/utils-views';
import {View} from 'react-native';

/** Most responses arrive sooner, and a loader that only flashes looks like a fault. */
const LOADER_DELAY_MS = 300;

/** The search icon of the field, which turns into a loader when a response takes longer. */
export const SearchMark = ({isSearching}: {readonly isSearching: boolean}) => {
  const {styles, theme} = useStyles(stylesheet);
  const isLoaderVisible = useIsTakingLong(LOADER_DELAY_MS, isSearching);
  return (
    <View style={styles.place}>
      {isLoaderVisible ? (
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
