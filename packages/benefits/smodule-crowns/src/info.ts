import {answerType, BaseModule, getSharedInstance, untrack} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {ELoginSource} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {CROWNS_V2_ENABLED, FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import type {HttpAnswer} from '@lmco/smodule-http';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import {publicRootApi} from '@lmco/smodule-root';
import {CROWNS_SCREEN, LINK_KIND, MAX_DATA_AGE_MS} from './ids';
import type {CrownsInfo, CrownsInfoAnswer} from './server';
import {CrownsInfoHttpSchema, infoPath} from './server';

export type CrownsInfoState =
  /** "off" for guests, and if the feature flag is off. */
  {readonly type: 'off' | 'loading' | 'error'} | {readonly type: 'loaded'; readonly data: CrownsInfo};

const ONBOARDING_KEY = 'smodule-crowns/ONBOARDING_SEEN';

/** The customer's months with their crowns. The profile reads this state while it chooses its banners. */
export class CrownsInfoModule extends BaseModule {
  static override readonly moduleName = 'crowns-info';

  /** Whether the second version of the crowns is on. It has its own banner. */
  static get isCrownsV2Enabled(): boolean {
    return FeatureFlagServiceInstance.getIsFeatureFlagEnabled(CROWNS_V2_ENABLED);
  }

  static get shared(): CrownsInfoModule {
    return getSharedInstance(CrownsInfoModule);
  }

  override readonly state = this.createSignal<CrownsInfoState>({type: this.shouldLoad() ? 'loading' : 'off'});
  readonly isModalVisible = this.createSignal(false);
  private requestedAt = 0;

  constructor() {
    super();
    // The first reader may be a component during render, when no effects can be sent.
    queueMicrotask(() => {
      this.processFx([publicAuthApi.subscribe(this.id, answerType<boolean>('authorizationChanged'))]);
      if (untrack(this.state).type === 'loading') this.load();
    });
  }

  private shouldLoad(): boolean {
    return CrownsInfoModule.isCrownsV2Enabled && this.provideEnv().isAuthorized;
  }

  readonly load = (): void => {
    if (!this.shouldLoad()) return;
    // Loaded data stays visible until newer data arrives.
    if (untrack(this.state).type !== 'loaded') this.state.set({type: 'loading'});
    this.requestedAt = this.provideEnv().currentTime;
    this.processFx([
      publicHttpApi.get({
        path: infoPath,
        schema: CrownsInfoHttpSchema,
        requestId: this.id,
        replacesPrevious: true,
        invoker: {moduleId: this.id, resultMsg: answerType('receiveInfo')},
      }),
    ]);
  };

  readonly receiveInfo = (received: HttpAnswer<CrownsInfoAnswer>): void => {
    const answer = readAnswer(received);
    if (answer.ok) this.state.set({type: 'loaded', data: answer.success.data});
    else if (untrack(this.state).type !== 'loaded') this.state.set({type: 'error'});
  };

  readonly authorizationChanged = (isAuthorized: boolean): void => {
    this.state.set({type: 'off'});
    this.isModalVisible.set(false);
    if (isAuthorized) this.load();
    // A guest has no crowns, so the crowns screen closes.
    else this.processFx([publicHttpApi.abort(this.id), makeCloseScreenEffect(CROWNS_SCREEN)]);
  };

  /** Requests the crowns again, because orders that were delivered in the meantime count. */
  readonly refresh = (): void => {
    if (this.provideEnv().currentTime - this.requestedAt > MAX_DATA_AGE_MS) this.load();
  };

  readonly open = (): void => this.processFx([makeNavigateEffect({name: CROWNS_SCREEN})]);

  handleDeeplink(): void {
    if (!CrownsInfoModule.isCrownsV2Enabled) return;
    if (this.provideEnv().isAuthorized) {
      this.open();
      return;
    }
    const postAuthorizationInvoker = publicRootApi.openAfterSignIn({url: `lumeco://${LINK_KIND}`});
    this.processFx([
      makeNavigateEffect({
        name: 'AuthorizationStack',
        params: {postAuthorizationInvoker, analyticsParams: {source: ELoginSource.AppOpened}},
      }),
    ]);
  }

  readonly screenShown = (): void => {
    this.refresh();
    this.processFx([
      makeGetItemEffect({key: ONBOARDING_KEY, resultMsgType: answerType<StoredText>('receiveOnboarding')}),
    ]);
  };

  readonly receiveOnboarding = ({item}: StoredText): void => this.isModalVisible.set(!item);

  readonly closeOnboarding = (): void => {
    this.isModalVisible.set(false);
    this.processFx([makeSetItemEffect({key: ONBOARDING_KEY, item: '1'})]);
  };

  readonly goBack = (): void => this.processFx([makeCloseScreenEffect(CROWNS_SCREEN)]);

  readonly goShopping = (): void => this.processFx([makeNavigateEffect({name: storeScreenName})]);
}
