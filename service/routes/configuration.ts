import type {FastifyRequest} from 'fastify';
import type {Routes, ServiceContext} from '../context';
import {servicePaths} from '../paths';
import type {World} from '../world';

const SITE = 'https://torven.example';

/** The pages that links may open inside the app. */
const webviewWhiteList = ['torven.example', 'help.torven.example', 'games.torven.example'];

const restaurantTree = ({retailers}: World) => [
  ...retailers
    .filter(({vertical}) => vertical === 'restaurant')
    .map(({uuid}) => ({type: 'restaurant', uuid})),
  ...retailers.filter(({slug}) => slug === 'dom-echpochmaka').map(({uuid}) => ({type: 'rarorode', uuid})),
];

const makeConfiguration = ({phoneCipherKey, world}: ServiceContext, service: string) => ({
  authentication: {cipherKeyPhone: phoneCipherKey, savingsIdUrl: service + servicePaths.olvaId},
  authorizeCreditCardDomain: service,
  authorizeCreditCardPath: '/cards/authorize',
  b2bRegistrationBenefits: [
    {type: 'DISCOUNT', text: 'Скидка на первый заказ компании'},
    {type: 'DOCUMENTS', text: 'Закрывающие документы приходят сами'},
    {type: 'DELIVERY', text: 'Доставка в офис к нужному часу'},
    {type: 'MANAGER', text: 'Менеджер, который знает ваши заказы'},
  ],
  clickStreamUrl: `${service}/clickstream`,
  contacts: {
    telegram: `${SITE}/support/telegram`,
    whatsapp: `${SITE}/support/whatsapp`,
    email: 'mailto:help@torven.example',
    phone: 'tel:+78005550142',
  },
  dcs: {refreshTtlMs: 5 * 60_000},
  gamesDeeplink: 'lumeco://games',
  raffleDeeplink: `lumeco://landing?url=${encodeURIComponent(`${SITE}/raffle`)}`,
  olvaBnpl: {minPrice: 1000, maxPrice: 30_000},
  tinkoffDolyame: {minPrice: 1000, maxPrice: 50_000},
  privacyTermsLink: `${SITE}/legal/privacy`,
  reservePolicyLink: `${SITE}/legal/pharmacy-reserve`,
  rte: {treeCatalogue: restaurantTree(world)},
  services: {searchRadius: 500, filter: 'Красота'},
  versionInfo: {min: '1.0.0'},
  webviewWhiteList,
  mobileExtend: {
    b2BFirstCompanyPromoId: 4201,
    b2BProfileBanners: ['EDM_CONNECT'],
    b2bRepeatCertificateSms: {smsLimit: 'Сегодня сертификат уже отправляли трижды. Попробуйте завтра'},
    deliveryAndPaymentsLanding: `${SITE}/delivery`,
    externalLinks: {
      reviewPolicies: {ios: `${SITE}/legal/reviews`, android: `${SITE}/legal/reviews`},
    },
    linkToBecomeCourier: `${SITE}/jobs/courier`,
    linkToRteReferralFromList: `${SITE}/invite/restaurants`,
    linkToRteReferralFromProfile: `${SITE}/invite/business`,
    rteExtension: {ttlInSeconds: 900, uxFeedbackCategoryName: 'restaurants'},
    savingPartners: [{type: 'prime', webLink: `${SITE}/prime`, clientId: 'torven-prime'}],
  },
});

const addressOf = ({protocol, host}: FastifyRequest) => `${protocol}://${host}`;

export const configurationRoutes: Routes = (app, context) => {
  app.get(servicePaths.configuration, async request => {
    const service = addressOf(request);
    return {
      config: makeConfiguration(context, service),
      analyticsInfo: {analyticsKey: 'local-analytics', analyticsUrl: `${service}/analytics`},
    };
  });
};
