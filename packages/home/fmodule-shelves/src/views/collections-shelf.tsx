import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea, ShelfRow, Typography} from '@lmco/dsgn-sstm/views';
import {COLLECTION_MULTI_RECS_SCREEN} from '@lmco/fmodule-collection-multi-recs';
import {service} from '@lmco/smodule-navigation';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {ShelfBlock} from './shelf-block';
import type {ShelfOf, ShelfProps} from './shelf-props';

type Collection = ShelfOf<'generic_shelf'>['data']['blocks'][number];

const PHOTO_SIZE = 64;

const open = ({blockId, name}: Collection) =>
  service.navigate({name: COLLECTION_MULTI_RECS_SCREEN, params: {flags: {blockId, name}}});

const CollectionCard = memo(({collection}: {readonly collection: Collection}) => {
  const {styles} = useStyles(stylesheet);
  const {blockId, name, media} = collection;
  return (
    <PressArea
      role="button"
      aria-label={t('accessibility.collection', {name})}
      onPress={() => open(collection)}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
      testID={`Collection.${blockId}`}
    >
      <View style={styles.photos}>
        {media.map((uri, index) => (
          <Photo key={index} source={{uri}} width={PHOTO_SIZE} radius={12} />
        ))}
      </View>
      <Typography.BodyMBold numberOfLines={2} maxFontSizeMultiplier={1.1} style={styles.name}>
        {name}
      </Typography.BodyMBold>
    </PressArea>
  );
});

const getKey = ({blockId}: Collection): string => String(blockId);

/** Collections of products for an occasion. */
export const CollectionsShelf = memo(
  ({shelf, markAsVisible, testID}: ShelfProps<ShelfOf<'generic_shelf'>>) => {
    useEffect(markAsVisible, [markAsVisible]);
    return (
      <ShelfBlock title={shelf.title} testID={testID}>
        <ShelfRow
          data={shelf.data.blocks}
          inset={0}
          keyExtractor={getKey}
          renderItem={collection => <CollectionCard collection={collection} />}
        />
      </ShelfBlock>
    );
  },
);

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    width: 2 * PHOTO_SIZE + 3 * paddings.x4,
    padding: paddings.x4,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  photos: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4, height: 2 * PHOTO_SIZE + paddings.x4},
  name: {height: 40, marginTop: paddings.x4, paddingHorizontal: paddings.x2},
  pressed: {opacity: 0.6},
}));
