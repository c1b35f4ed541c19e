import type {FastifyRequest} from 'fastify';
import type {Routes, ServiceContext} from '../context';
import {cardGateway} from '../world/card-gateway';
import {instalments} from '../world/payment-tools';
import {pickupBannersAt} from '../world/pickup-banners';
import {quickCode} from '../world/promo-codes';
import {retailers} from '../world/retailers';
import {stadium} from '../world/stadium';

/**
 * Hosts whose pages links may open inside the app, in addition to the local service. They may receive the
 * customer's token.
 */
const webviewWhiteList = ['torven.example', 'help.torven.example', 'games.torven.example'];

const restaurantTree = () => [
  ...retailers
    .filter(({vertical}) => vertical === 'restaurant')
    .map(({uuid}) => ({type: 'restaurant', uuid})),
  ...retailers.filter(({slug}) => slug === 'dom-echpochmaka').map(({uuid}) => ({type: 'rarorode', uuid})),
];

const makeConfiguration = ({phoneCipherKey}: ServiceContext, service: string, site: string) => ({
  authentication: {cipherKeyPhone: phoneCipherKey, savingsIdUrl: `${service}/olva_id`},
  authorizeCreditCardDomain: service,
  authorizeCreditCardPath: '/cards/authorize',
  merchantPublicId: cardGateway.publicKey,
  b2bRegistrationBenefits: [
    {type: 'DISCOUNT', text: 'Скидка на первый заказ компании'},
    {type: 'DOCUMENTS', text: 'Закрывающие документы приходят сами'},
    {type: 'DELIVERY', text: 'Доставка в офис к нужному часу'},
    {type: 'MANAGER', text: 'Менеджер, который знает ваши заказы'},
  ],
  clickStreamUrl: `${service}/clickstream`,
  contacts: {
    telegram: `${site}/support/telegram`,
    whatsapp: `${site}/support/whatsapp`,
    email: 'mailto:help@torven.example',
    phone: 'tel:+78005550142',
  },
  dcs: {refreshTtlMs: 5 * 60_000},
  gamesDeeplink: 'lumeco://games?id=basket',
  raffleDeeplink: `lumeco://landing?url=${encodeURIComponent(`${site}/raffle`)}`,
  olvaBnpl: instalments.direct_bnpl,
  tinkoffDolyame: instalments.tinkoff_dolyame,
  offerLink: `${site}/legal/offer`,
  privacyTermsLink: `${site}/legal/privacy`,
  reservePolicyLink: `${site}/legal/pharmacy-reserve`,
  sharedAddressesLink: `${site}/account/addresses`,
  rte: {treeCatalogue: restaurantTree()},
  services: {searchRadius: 500, filter: 'Красота'},
  versionInfo: {min: '1.0.0'},
  webviewWhiteList: [...webviewWhiteList, new URL(service).host],
  mobileExtend: {
    b2BFirstCompanyPromoId: 4201,
    b2BProfileBanners: ['EDM_CONNECT'],
    b2bRepeatCertificateSms: {smsLimit: 'Сегодня СМС с\u00a0кодом уже отправляли трижды. Попробуйте завтра'},
    deliveryAndPaymentsLanding: `${site}/delivery`,
    externalLinks: {
      reviewPolicies: {ios: `${site}/legal/reviews`, android: `${site}/legal/reviews`},
    },
    linkToBecomeCourier: `${site}/jobs/courier`,
    linkToRteReferralFromList: `${site}/invite/restaurants`,
    linkToRteReferralFromProfile: `${site}/invite/business`,
    pickupPointBanners: pickupBannersAt(service),
    promocodeTimeredBanner: {
      promocode: quickCode.code,
      text: '−150\u00a0₽ на\u00a0заказ',
      timerSeconds: 3600,
      maxCompletedOrders: 3,
      minOrder: quickCode.minOrder / 100,
    },
    rteExtension: {ttlInSeconds: 900, uxFeedbackCategoryName: 'restaurants'},
    stadium,
    savingPartners: [
      {type: 'prime', webLink: `${site}/prime`, clientId: 'torven-prime'},
      {type: 'oru', webLink: `${site}/account`, clientId: 'torven-account'},
    ],
  },
});

const addressOf = ({protocol, host}: FastifyRequest) => `${protocol}://${host}`;

export const routes: Routes = (app, context) => {
  app.get('/configuration', async request => {
    const service = addressOf(request);
    return {
      config: makeConfiguration(context, service, `${service}/site`),
      analyticsInfo: {analyticsKey: 'local-analytics', analyticsUrl: `${service}/analytics`},
    };
  });
};
