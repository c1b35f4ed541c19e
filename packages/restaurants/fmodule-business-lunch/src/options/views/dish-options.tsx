import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  GoodsPrice,
  PageBlock,
  Photo,
  Rectangle,
  Skeleton,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import {getIncompleteGroups} from '@lmco/fmodule-product-screen';
import {RTEProductGroup} from '@lmco/fmodule-product-screen/views';
import type {SelectedOption} from '@lmco/smodule-products';
import {memo, useCallback} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import type {ComboItem} from '../../shared/records';
import type {Msg} from '../messages';
import {msgs} from '../messages';

const PHOTO_SIZE = 72;

type Props = {
  readonly item: ComboItem;
  /** Whether the customer has tried to continue without a required option. */
  readonly shouldHighlightMissing: boolean;
  readonly dispatch: (message: Msg) => void;
  /** Reports the position of the dish by its ID, and of its groups by both IDs. */
  readonly onPositionMeasured: (name: string, event: LayoutChangeEvent) => void;
};

/** A dish with all its options. */
export const DishOptions = memo(({item, shouldHighlightMissing, dispatch, onPositionMeasured}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {id: itemId, dish, product} = item;
  const options = product?.options ?? [];
  const missing = shouldHighlightMissing ? getIncompleteGroups(options) : [];
  const address = dish.images[0]?.smallUrl;
  const source = usePicture(address, PHOTO_SIZE);
  const select = useCallback(
    (selectedOption: SelectedOption) => dispatch(msgs.selectOption({itemId, selectedOption})),
    [dispatch, itemId],
  );
  return (
    <View style={styles.dish} onLayout={event => onPositionMeasured(itemId, event)}>
      <PageBlock style={styles.head}>
        <Photo source={source} width={PHOTO_SIZE} radius={12} />
        <View style={styles.texts}>
          <Typography.BodyMBold numberOfLines={2}>{dish.name}</Typography.BodyMBold>
          {dish.price === undefined ? null : <GoodsPrice value={dish.price} />}
        </View>
      </PageBlock>
      {options.map(group => (
        <RTEProductGroup
          key={group.id}
          group={group}
          areZeroSurchargesShown
          isChoiceMissing={missing.some(({id}) => id === group.id)}
          onChange={select}
          onLayout={event => onPositionMeasured(`${itemId} ${group.id}`, event)}
        />
      ))}
    </View>
  );
});

const SKELETON_GROUP_HEIGHT = 160;

export const DishOptionsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const radius = theme.roundings.x4;
  return (
    <PageBlock>
      <Skeleton padding={0}>
        <View style={styles.head}>
          <Rectangle width={PHOTO_SIZE} height={PHOTO_SIZE} radius={radius} />
          <Rectangle width={160} height={20} radius={radius} />
        </View>
        <Rectangle width="100%" height={SKELETON_GROUP_HEIGHT} radius={radius} marginTop={16} />
      </Skeleton>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  dish: {gap: paddings.x4},
  head: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1, gap: paddings.x1},
}));
