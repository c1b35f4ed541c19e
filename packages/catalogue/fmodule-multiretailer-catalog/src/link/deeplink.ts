import {makeDispatchEffect, none} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import {getLastShippingAddress} from '@lmco/smodule-current-order';
import type {LinkHandler} from '@lmco/smodule-root';
import {isAskedForAddress, makeHandleStartupMsg, instanceModuleId as startupId} from '@lmco/smodule-startup';
import {categoryLink} from '../ids';

/** "ght_crosscategory_landing?label=supermarket&category_id=11": a category of all shops of a kind. */
export const categoryLinkHandler: LinkHandler = {
  wakeUp: (env, {data}) => {
    const {label, categoryId} = data.deeplink.query;
    if (!label || !categoryId || toNotNanNumberOrZero(categoryId) <= 0) return none();
    return [
      categoryLink.start({flags: {label, categoryId}}),
      // It waits for an address: whoever has none is asked for it.
      getLastShippingAddress(env) || isAskedForAddress(env)
        ? none()
        : makeDispatchEffect(makeHandleStartupMsg(), startupId),
    ];
  },
};
