import {PortalHost} from '@lmco/dsgn-sstm/views';
import type {FeatureOnboardingState} from '@lmco/smodule-feature-onboarding';
import {featureOnboardingMsgs} from '@lmco/smodule-feature-onboarding';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {OnboardingSearchTooltip} from './search-hint';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const HINT_TEXT = 'Ищите в';
const ready = (
  featureOnboardings: FeatureOnboardingState['data']['featureOnboardings'],
): FeatureOnboardingState => ({
  type: 'READY',
  data: {featureFlags: {isE2E: false}, onboardingsMap: {}, featureOnboardings},
});

const renderHint = async (
  onboardingState: FeatureOnboardingState | undefined,
  isShareCartEnabled: boolean,
) => {
  const page = document.createElement('div');
  document.body.replaceChildren(page);
  const root = createRoot(page);
  const dispatch = vi.fn();
  await act(async () => {
    root.render(
      <>
        <OnboardingSearchTooltip
          isShareCartEnabled={isShareCartEnabled}
          onboardingState={onboardingState}
          onboardingDispatch={dispatch}
        >
          {null}
        </OnboardingSearchTooltip>
        <PortalHost />
      </>,
    );
  });
  // The hint appears in the next tick.
  await act(() => new Promise(resolve => setTimeout(resolve, 20)));
  return {page, root, dispatch};
};

it.each([
  ['no hint was shown yet', ready({}), false, true],
  ['the hint about sharing was already shown', ready({SHARE_CART: true}), true, true],
  ['the hint about sharing comes first', ready({}), true, false],
  ['it was already shown', ready({CART_RETAILER_SEARCH: true}), false, false],
  ['it isn’t known yet which hints were shown', undefined, false, false],
] as const)(
  'decides whether to show the search hint when %s',
  async (_, state, isShareCartEnabled, isShown) => {
    const {page, root, dispatch} = await renderHint(state, isShareCartEnabled);
    expect(page.textContent.includes(HINT_TEXT)).toBe(isShown);
    if (isShown) {
      const bubble = [...page.querySelectorAll<HTMLElement>('button, [role="button"]')].find(button =>
        button.textContent.includes(HINT_TEXT),
      );
      await act(() => bubble!.click());
      const mark = {feature: 'CART_RETAILER_SEARCH', shown: true} as const;
      expect(dispatch.mock.calls).toEqual([[featureOnboardingMsgs.updateOnboardingShown(mark)]]);
      expect(page.textContent).not.toContain(HINT_TEXT);
    }
    await act(() => root.unmount());
  },
);
