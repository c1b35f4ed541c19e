import {announceForAccessibility} from '@lmco/fmodule-accessibility-utils';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {t} from '../../texts';

/** Tells screen reader users how many carts they have. */
export const useCartScreenAccessibility = (count: number): void => {
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused && count > 0)
      announceForAccessibility({text: t('accessibility.screenName', {count}), queue: true});
  }, [isFocused, count]);
};
