/*
 * Draws a plain column with one line per store, in the order given, and passes `onPress` on to
 * each line.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {Store} from '@lmco/smodule-stores';
import {StoreLineItem} from '@lmco/smodule-stores/views';
import {View} from 'react-native';

type Props = {readonly stores: readonly Store[]; readonly onPress: (store: Store) => void};

/** Stores one below the other. */
export const StoreLines = ({stores, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.lines}>
      {stores.map(store => (
        <StoreLineItem key={store.id} store={store} onPress={onPress} />
      ))}
    </View>
  );
};

/**
 * `StoresShelf` reserves `stores.length * 84 - 16` for this column, 152 for two stores, so a
 * different `gap` also needs new numbers there.
 */
const stylesheet = createStyleSheet(({paddings}) => ({
  lines: {gap: paddings.x8, paddingHorizontal: paddings.x8},
}));
