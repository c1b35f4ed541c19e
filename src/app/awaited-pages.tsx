import {getSupervisor} from '@lmco/core-runtime';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent} from '@lmco/dsgn-sstm/views';
import {instanceModuleId as appUpdateId, makeShowUpdateModalIfNeeded} from '@lmco/smodule-app-update';
import {EScreens, navigationService} from '@lmco/smodule-navigation';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';

const openProfile = () => navigationService.navigate(EScreens.PROFILE_SCREEN);

/** Whoever comes to look at the shops first sees them. */
const ADVICE_DELAY_MS = 1000;

// Awaits its feature: the shelves of shops, restaurants and products. Like this page, that one advises an update.
export const HomePage = () => {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return undefined;
    const advise = () => getSupervisor().dispatch(appUpdateId, makeShowUpdateModalIfNeeded());
    const timer = setTimeout(advise, ADVICE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isFocused]);
  return (
    <ListEmptyComponent
      emptyImage={EIllustrations.IllustrationMCartGoods}
      title="Витрина скоро откроется"
      description={'Здесь будут магазины и рестораны рядом с\u00a0вами. А\u00a0пока можно заполнить профиль'}
      buttonText="Открыть профиль"
      buttonType="white"
      onPress={openProfile}
      hasTabs
    />
  );
};

// Awaits its feature: the catalogue of a shop.
export const CatalogPage = () => (
  <ListEmptyComponent
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
    title="Каталог скоро появится"
    description={
      'Выберете магазин\u00a0— и\u00a0здесь будут все его товары, от\u00a0молока до\u00a0корма для кота'
    }
    hasTabs
  />
);

// Awaits its feature: liked products and shops.
export const FavoritePage = () => (
  <ListEmptyComponent
    emptyImage={EIllustrations.IllustrationRedesignZeroScreenFavoriteProducts}
    title={'Пока ничего не\u00a0отмечено'}
    description={'Понравится товар\u00a0— нажмите на\u00a0сердечко, и\u00a0он будет ждать вас здесь'}
    hasTabs
  />
);
