import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** Stands at the top, clear of the keyboard. */
export const NothingSuggested = () => (
  <View>
    <ListEmpty title={t('nothing.title')} description={t('nothing.hint')} prefixTestID="NothingSuggested" />
  </View>
);
