import {BaseModule, getSharedInstance} from '@lmco/core-runtime';
import {makeShareEffect} from '@lmco/effects-share';
import {makeGlobalLoaderHideEffect, makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import {getErrorHumanMessage, HttpErrorImpl, requestBy} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {ShareCartData} from './ids';
import {isCartId, SHARE_CART_MODULE_ID, SHARED_CART_MODAL_SCREEN_NAME} from './ids';
import {ErrorStatus, paths, ShareCartLinkHttpSchema} from './server';
import {t} from './texts';

const getErrorText = (error: unknown): string => {
  if (!(error instanceof HttpErrorImpl)) return t('notifications.somethingWrong');
  switch (error.status) {
    case ErrorStatus.InvalidFormat:
      return t('sharing.invalid');
    case ErrorStatus.BusinessError:
      return getErrorHumanMessage(error.body) || t('sharing.invalid');
    case ErrorStatus.TooManyRequests:
      return t('sharing.tooMany');
    case ErrorStatus.ServiceUnavaiable:
      return t('sharing.unavailable');
    default:
      return t('notifications.somethingWrong');
  }
};

/** Creates links to carts, and opens those of other customers. */
export class ShareCartModule extends BaseModule {
  static get shared(): ShareCartModule {
    return getSharedInstance(ShareCartModule);
  }

  private sharing: Promise<void> | undefined;

  constructor() {
    super(undefined, SHARE_CART_MODULE_ID);
  }

  /** A second press while the link is being created gets the same link. */
  shareCart(data: ShareCartData): Promise<void> {
    this.sharing ??= this.share(data).finally(() => {
      this.sharing = undefined;
    });
    return this.sharing;
  }

  handleDeeplink(uuid: string): void {
    if (!isCartId(uuid)) return;
    this.processFx([makeNavigateEffect({name: SHARED_CART_MODAL_SCREEN_NAME, params: {uuid}})]);
  }

  private async share({items}: ShareCartData): Promise<void> {
    const [first] = items ?? [];
    if (!items || !first) {
      this.showNotice(t('sharing.empty'));
      return;
    }
    this.processFx([makeGlobalLoaderShowEffect(this.id)]);
    const lines = items.map(({retailerSku, packs, itemOptions}) => ({
      retailerSku,
      packs,
      options: itemOptions.map(({optionGroupId, productSku}) => ({optionGroupId, productSku})),
    }));
    try {
      const {data} = await requestBy(this, 'post', {
        path: paths.sharedCarts(),
        data: {data: {storeId: first.storeId, items: lines}},
        schema: ShareCartLinkHttpSchema,
      });
      this.processFx([
        makeShareEffect({title: t('sharing.title'), message: t('sharing.message'), url: data.shortUrl}),
      ]);
    } catch (error) {
      this.showNotice(getErrorText(error));
    } finally {
      this.processFx([makeGlobalLoaderHideEffect(this.id)]);
    }
  }

  private showNotice(text: string): void {
    this.processFx([publicSnackbarApi.showSnackbar({text})]);
  }
}
