import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, PressArea} from '@lmco/dsgn-sstm/views';
import {useShownPhoto} from '@lmco/smodule-products/views';
import {memo} from 'react';
import {View} from 'react-native';
import {MIN_PRODUCT_AMOUNT} from '../constants';
import type {ListItem} from '../items';
import {msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {EntrySkeleton} from './entry-skeleton';
import {Image} from './image';

const LARGE_COUNT = 3;
const LARGE_SIZE = 60;

const select = (state: State): {readonly items: readonly ListItem[]; readonly isLoading: boolean} => ({
  items: 'data' in state ? state.data.listItems : [],
  isLoading: state.type === 'LOADING',
});

const Picture = memo(({item, isSmall = false}: {readonly item: ListItem; readonly isSmall?: boolean}) => (
  <Image source={useShownPhoto(item, LARGE_SIZE)} isSmall={isSmall} />
));

/** Offers a ready-made basket on the store's screen, as soon as there is one. */
export const Entry = ({instanceID}: {readonly instanceID: string}) => {
  const {styles} = useStyles(stylesheet);
  const [{items, isLoading}, dispatch] = useSpawnedModule(instanceID, select);
  if (isLoading) return <EntrySkeleton />;
  if (items.length < MIN_PRODUCT_AMOUNT) return null;
  const open = () => dispatch(msgs.entryPressed());
  return (
    <PageBlock
      title={t('title')}
      subtitle={t('entryDescription', {count: items.length})}
      onMorePress={open}
      testID="PreAssembledCartEntry"
    >
      <PressArea onPress={open} aria-hidden tabIndex={-1} style={styles.pictures}>
        {items.slice(0, LARGE_COUNT).map(item => (
          <Picture key={item.id} item={item} />
        ))}
        <View style={styles.column}>
          {items.slice(LARGE_COUNT, MIN_PRODUCT_AMOUNT).map(item => (
            <Picture key={item.id} item={item} isSmall />
          ))}
        </View>
      </PressArea>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  pictures: {...components.row, gap: paddings.x4},
  column: {gap: paddings.x1},
}));
