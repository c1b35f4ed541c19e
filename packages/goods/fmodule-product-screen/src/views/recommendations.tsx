import {PageBlock, ShelfRow} from '@lmco/dsgn-sstm/views';
import {BlockRecsAfterDescription, RecommendationCard} from '@lmco/fmodule-recommendations/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {PlacedOrderContext, useSmallCardWidth} from '@lmco/smodule-product-card/views';
import {useIsForPlacedOrder} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {memo, useMemo} from 'react';
import type {Msg} from '../screen/messages';
import {msgs} from '../screen/messages';
import type {LoadedData} from '../screen/state';
import {t} from '../texts';

type Props = {
  readonly blockId: LoadedData['blockRecommendationsInstanceID'];
  readonly similar: LoadedData['allRecommendationsState'];
  readonly dispatch: (message: Msg) => void;
};

const SimilarProducts = ({
  similar,
  dispatch,
}: Pick<Props, 'dispatch'> & {readonly similar: NonNullable<Props['similar']>}) => {
  const width = useSmallCardWidth();
  const isAgeConfirmed = !useCheckAdult();
  const isForOrder = useIsForPlacedOrder(similar.products[0]?.storeId);
  const controls = useMemo(
    () => ({
      cards: {
        addOne: (otherProduct: Product) => dispatch(msgs.onPlusPress({otherProduct, fromSimilar: true})),
        removeOne: (product: Product) => dispatch(msgs.onRemoveRecommendationPress({product})),
        onCardPress: (product: Product) => dispatch(msgs.onOpenRecommendationPress({product})),
      },
      see: (count: number) => {
        dispatch(msgs.onHandleRecBlockViewed());
        dispatch(msgs.onViewRecommendation({count}));
      },
      openAll: () => dispatch(msgs.similarPressed()),
    }),
    [dispatch],
  );
  return (
    <PageBlock title={t('similar')} isShelf onMorePress={controls.openAll} testID="SimilarProducts">
      <PlacedOrderContext value={isForOrder}>
        <ShelfRow
          // The rest is on another screen.
          data={similar.products.slice(0, SHOWN)}
          initialCount={4}
          keyExtractor={({uniqKey}) => uniqKey}
          renderItem={product => (
            <RecommendationCard
              {...controls.cards}
              product={product}
              // When products are added to a placed order, the quantity in the cart doesn't matter.
              count={isForOrder ? 0 : (product.lineItem?.packs ?? 0)}
              total={product.lineItem?.total}
              isAgeConfirmed={isAgeConfirmed}
              width={width}
            />
          )}
          onSeen={controls.see}
        />
      </PlacedOrderContext>
    </PageBlock>
  );
};

const SHOWN = 12;

/** Products that go with this one, then products that could replace it. */
export const ProductRecommendations = memo(({blockId, similar, dispatch}: Props) => (
  <>
    {blockId ? <BlockRecsAfterDescription key={blockId} instanceID={blockId} testID="ProductRecs" /> : null}
    {similar && similar.products.length > 0 ? (
      <SimilarProducts similar={similar} dispatch={dispatch} />
    ) : null}
  </>
));
