import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {SwipeToDelete} from '@lmco/dsgn-sstm/views';
import type {FavoriteRowProps} from '../../views/favorite-row';
import {FavoriteRow} from '../../views/favorite-row';
import type {TabControls} from '../../views/use-tab-controls';
import {t} from '../texts';

/** A product row that can be swiped away. */
export const RemovableRow = (props: FavoriteRowProps & {readonly controls: TabControls}) => {
  const {product} = props.item;
  const {surface, text} = useStyles().theme.colors;
  return (
    <SwipeToDelete
      itemKey={product.id}
      canBeDeletedBySwipe
      deleteWithAnimation
      button={{
        iconName: IconNames.lineCross16,
        iconColor: text.textPrimary,
        backgroundColor: surface.surfaceSolidSecondary,
      }}
      accessibilityLabel={t('removal.accessibilityText', {name: product.name})}
      onDelete={() => props.controls.onRemovePress(product.id)}
      testID={`Favorite.${product.id}.Remove`}
    >
      <FavoriteRow {...props} />
    </SwipeToDelete>
  );
};
