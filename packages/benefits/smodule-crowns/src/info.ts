import {answerType, BaseModule, sharedOf, untrack} from '@lmco/core-runtime';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {ELoginSource} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {CROWNS_V2_ENABLED, FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import type {HttpAnswer} from '@lmco/smodule-http';
import {publicHttpApi, readAnswer} from '@lmco/smodule-http';
import {
  makeCloseScreenEffect,
  makeGoBackEffect,
  makeNavigateEffect,
  storeScreenName,
} from '@lmco/smodule-navigation';
import {publicRootApi} from '@lmco/smodule-root';
import {CROWNS_SCREEN, FRESH_MS, LINK_KIND} from './ids';
import type {CrownsInfo, CrownsInfoAnswer} from './server';
import {CrownsInfoHttpSchema, infoPath} from './server';

export type CrownsInfoState =
  /** For guests, and where the levels are switched off. */
  {readonly type: 'off' | 'loading' | 'error'} | {readonly type: 'loaded'; readonly data: CrownsInfo};

const ONBOARDING_KEY = 'smodule-crowns/ONBOARDING_SEEN';

/** The customer's months with their crowns. The profile reads it while it chooses its banners. */
export class CrownsInfoModule extends BaseModule {
  static override readonly moduleName = 'crowns-info';

  /** The second generation of the levels, which has a banner of its own. */
  static get isCrownsV2Enabled(): boolean {
    return FeatureFlagServiceInstance.getIsFeatureFlagEnabled(CROWNS_V2_ENABLED);
  }

  static get shared(): CrownsInfoModule {
    return sharedOf(CrownsInfoModule);
  }

  override readonly state = this.createSignal<CrownsInfoState>({type: this.isWanted() ? 'loading' : 'off'});
  readonly isModalVisible = this.createSignal(false);
  private askedAt = 0;

  constructor() {
    super();
    // Its first reader may be a view that is being drawn: nothing can be sent out of that.
    queueMicrotask(() => {
      this.processFx([publicAuthApi.subscribe(this.id, answerType<boolean>('authorizationChanged'))]);
      if (untrack(this.state).type === 'loading') this.load();
    });
  }

  private isWanted(): boolean {
    return CrownsInfoModule.isCrownsV2Enabled && this.provideEnv().isAuthorized;
  }

  readonly load = (): void => {
    if (!this.isWanted()) return;
    // What is there stays until something newer comes.
    if (untrack(this.state).type !== 'loaded') this.state.set({type: 'loading'});
    this.askedAt = this.provideEnv().currentTime;
    this.processFx([
      publicHttpApi.get({
        path: infoPath,
        schema: CrownsInfoHttpSchema,
        requestId: this.id,
        replaces: true,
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
    // On its page there is nothing left to load.
    else
      this.processFx([publicHttpApi.abort(this.id), makeCloseScreenEffect(this.provideEnv(), CROWNS_SCREEN)]);
  };

  /** Orders that have arrived meanwhile count. */
  readonly refresh = (): void => {
    if (this.provideEnv().currentTime - this.askedAt > FRESH_MS) this.load();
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

  readonly goBack = (): void => this.processFx([makeGoBackEffect()]);

  readonly goShopping = (): void => this.processFx([makeNavigateEffect({name: storeScreenName})]);
}
