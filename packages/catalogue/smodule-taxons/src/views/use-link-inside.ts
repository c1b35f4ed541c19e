import {useNavigation} from '@lmco/smodule-navigation/views';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import {useRoute} from '@react-navigation/native';
import {useEffect} from 'react';

type Params = {readonly deeplinkEvent?: DeeplinkEventData | undefined} | undefined;

/** Whether a link that has opened a shop's page leads on from there: to the catalogue, or to one of its categories. */
export const leadsInside = (link: DeeplinkEventData | undefined): boolean => {
  const target = link?.deeplink.pathFragments[2];
  return target === 'catalog' || target === 'category';
};

/** For the page of a shop. `follow` must stay the same. */
export const useLinkInside = (follow: (category?: number) => void): void => {
  const navigation = useNavigation();
  const {deeplinkEvent} = (useRoute().params as Params) ?? {};
  useEffect(() => {
    if (deeplinkEvent === undefined) return undefined;
    const [, , target, id] = deeplinkEvent.deeplink.pathFragments;
    // The tabs around a new page stand a moment later. Before that it wouldn't lie on the way back.
    const timer = setTimeout(() => {
      if (target === 'catalog') follow();
      if (target === 'category' && Number(id) > 0) follow(Number(id));
      // Whoever comes back to the page has followed the link already.
      navigation.setParams({deeplinkEvent: undefined});
    });
    return () => clearTimeout(timer);
  }, [deeplinkEvent, follow, navigation]);
};
