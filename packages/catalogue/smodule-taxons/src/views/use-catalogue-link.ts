import {useNavigation} from '@lmco/smodule-navigation/views';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import {useRoute} from '@react-navigation/native';
import {useEffect} from 'react';

type Params = {readonly deeplinkEvent?: DeeplinkEventData | undefined} | undefined;

/** Whether a link that has opened a store's screen continues from there to the catalogue or to a category. */
export const opensCatalogue = (link: DeeplinkEventData | undefined): boolean => {
  const target = link?.deeplink.pathFragments[2];
  return target === 'catalog' || target === 'category';
};

/**
 * Follows a link that continues from the store's screen to its catalogue. `openCatalogue` must be the same
 * function on each render.
 */
export const useCatalogueLink = (openCatalogue: (category?: number) => void): void => {
  const navigation = useNavigation();
  const {deeplinkEvent} = (useRoute().params as Params) ?? {};
  useEffect(() => {
    if (deeplinkEvent === undefined) return undefined;
    const [, , target, id] = deeplinkEvent.deeplink.pathFragments;
    // The tabs around a new screen mount a moment later. Before that, "back" wouldn't return to this screen.
    const timer = setTimeout(() => {
      if (target === 'catalog') openCatalogue();
      if (target === 'category' && Number(id) > 0) openCatalogue(Number(id));
      // Otherwise the link would be followed again when the customer comes back to this screen.
      navigation.setParams({deeplinkEvent: undefined});
    });
    return () => clearTimeout(timer);
  }, [deeplinkEvent, openCatalogue, navigation]);
};
