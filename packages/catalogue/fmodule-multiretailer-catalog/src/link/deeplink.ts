import {none} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import type {LinkHandler} from '@lmco/smodule-root';
import {makeAskForAddressEffect} from '@lmco/smodule-startup';
import {categoryLink} from '../ids';

/**
 * Handles links like "ght_crosscategory_landing?label=supermarket&category_id=11": a category of all stores
 * of a kind.
 */
export const categoryLinkHandler: LinkHandler = {
  wakeUp: (env, {data}) => {
    const {label, categoryId} = data.deeplink.query;
    if (!label || !categoryId || toNotNanNumberOrZero(categoryId) <= 0) return none();
    // The started module waits until there is an address.
    return [categoryLink.start({flags: {label, categoryId}}), makeAskForAddressEffect(env)];
  },
};
