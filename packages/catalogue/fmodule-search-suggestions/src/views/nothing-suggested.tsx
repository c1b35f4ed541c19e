import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** Shown at the top, so that the keyboard doesn't cover it. */
export const NothingSuggested = () => (
  <View>
    <ListEmpty title={t('nothing.title')} description={t('nothing.hint')} prefixTestID="NothingSuggested" />
  </View>
);
