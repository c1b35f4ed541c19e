import {regEffect} from '@lmco/core-runtime';
import {ErrorMonitor} from '@lmco/smodule-monitoring';
import {getCustomerUUIDPlaceholder} from './customer';
import {getNativeKit, makeInitEffect, makeShowStoryEffect} from './kit';

regEffect(makeInitEffect, async ({data: {userState, tags}}) => {
  const kit = getNativeKit();
  const customerUUID = getCustomerUUIDPlaceholder(userState);
  if (!kit || !customerUUID) return;
  await Promise.all([kit.setTags(tags), kit.setPlaceholder('customerUUID', customerUUID)]).catch(
    ErrorMonitor.captureException,
  );
});

regEffect(makeShowStoryEffect, ({data: {storyId}}) => getNativeKit()?.showStory(storyId));
