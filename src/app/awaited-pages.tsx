import {getSupervisor} from '@lmco/core-runtime';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmptyComponent} from '@lmco/dsgn-sstm/views';
import {instanceModuleId as appUpdateId, makeShowUpdateModalIfNeeded} from '@lmco/smodule-app-update';
import {EScreens, navigationService} from '@lmco/smodule-navigation';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {type ComponentProps, useEffect} from 'react';

const openProfile = () => navigationService.navigate(EScreens.PROFILE_SCREEN);

const page =
  (texts: Pick<ComponentProps<typeof ListEmptyComponent>, 'emptyImage' | 'title' | 'description'>) => () => (
    <ListEmptyComponent
      {...texts}
      hasTabs
      buttonText="Открыть профиль"
      buttonType="white"
      onPress={openProfile}
    />
  );

const ShopsPage = page({
  emptyImage: EIllustrations.IllustrationMCartGoods,
  title: 'Витрина скоро откроется',
  description: 'Здесь будут магазины и рестораны рядом с\u00a0вами. А\u00a0пока можно заполнить профиль',
});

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
  return <ShopsPage />;
};

// Awaits its feature: the catalogue of a shop.
export const CatalogPage = page({
  emptyImage: EIllustrations.IllustrationRedesignZeroScreenNotFound,
  title: 'Каталог появится вместе с\u00a0витриной',
  description: 'Выберете магазин\u00a0— и\u00a0здесь будут все его товары',
});

// Awaits its feature: liked products and shops.
export const FavoritePage = page({
  emptyImage: EIllustrations.IllustrationRedesignZeroScreenFavoriteProducts,
  title: 'Пока ничего не\u00a0отмечено',
  description: 'Товары, которые вам понравятся, соберутся здесь',
});
