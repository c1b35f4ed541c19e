import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent} from '@lmco/dsgn-sstm/views';

// Awaits its feature: fmodule-favorites.
export const FavoritePage = () => (
  <ListEmptyComponent
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenFavoriteProducts}
    title={'Пока ничего не\u00a0отмечено'}
    description={'Понравится товар\u00a0— нажмите на\u00a0сердечко, и\u00a0он будет ждать вас здесь'}
    hasTabs
  />
);
