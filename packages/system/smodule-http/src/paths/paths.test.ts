import {describe, expect, it} from 'vitest';
import {stringifyAddressParams} from './address-params';
import {prepareArgs} from './entry';
import {Paths} from './index';

const point = {lat: 55.7, lon: 37.6};

describe('paths', () => {
  it.each([
    [Paths.Promotions.NewBanners({page: 1}, []), 'api/promo-hub/v1/banners?page=1'],
    [
      Paths.Promotions.NewBanners({page: 1, ids: [1, 2]}, ['a', 'b']),
      'api/promo-hub/v1/banners?page=1&ids[]=1&ids[]=2&segment_slugs=a&segment_slugs=b',
    ],
    [
      Paths.favorites.likedByLocation(55.7, 37.6, 1, 25, []),
      'favorites/liked_by_location?page=1&per_page=25&lat=55.7&lon=37.6',
    ],
    [
      Paths.wishlist.wishlistByLocation(55.7, 37.6, 1, 100, [3, 4], 'key'),
      'wishlist/wishlisted_by_location?page=1&per_page=100&lat=55.7&lon=37.6&stores_ids=3,4&sharing_key=key',
    ],
    [
      Paths.MultiSearch.storesWithProducts({q: 'сыр', pickupRetailerIds: [1]}),
      'multisearch-products?q=%D1%81%D1%8B%D1%80',
    ],
    [
      Paths.MultiSearch.storesWithProducts({
        q: 'a',
        labels: ['x', 'y'],
        pickupStoreIds: [1, 2],
        pickupRetailerIds: [3],
      }),
      'multisearch-products?q=a&labels=x&labels=y&pickup_store_ids=1,2&pickup_retailer_ids=3',
    ],
    [
      Paths.Stores.storesByCategory({point, page: 2, category: 'food'}),
      'stores?shipping_method=by_courier&lat=55.7&lon=37.6&label_code=food',
    ],
    [
      Paths.Stores.storesByCategoriesUUIDs({
        point,
        page: 1,
        perPage: 5,
        categories: ['u1', 'u2'],
        extraParams: {a: 1},
      }),
      'stores?shipping_method=by_courier&label_uuids=u1,u2&lat=55.7&lon=37.6&page=1&per_page=5&a=1',
    ],
    [
      Paths.RestaurantsList({
        filters: ['cuisine[]=1', 'open=1'],
        ...point,
        page: 1,
        include: ['latest_order'],
      }),
      'restaurants?cuisine[]=1&open=1&lat=55.7&lon=37.6&page=1&include=latest_order',
    ],
    [
      Paths.entities({
        q: 'tea',
        storeId: 0,
        taxonId: 7,
        adsIdentityParams: {ifa: 'x'},
        disableSpellcheck: true,
      }),
      'catalog/entities?q=tea&ifa=x&tid=7&disable_features=spellcheck',
    ],
    [
      Paths.ChangeAddressOffersDifference('H1', {
        shippingMethodKind: 'pickup',
        addressParams: {city: 'Омск', street: 'Мира', building: '1', ...point},
        pickupStoreId: 5,
      }),
      `orders/H1/transfer_method/diff?shipping_method_kind=pickup&address_params[city]=${encodeURIComponent('Омск')}&address_params[street]=${encodeURIComponent('Мира')}&address_params[building]=1&address_params[lat]=55.7&address_params[lon]=37.6&pickup_store_id=5`,
    ],
    [Paths.ReviewsList({storeId: 3, perPage: 10}), 'restaurants/3/reviews?per_page=10'],
    [Paths.promoCodes.list({page: 0, cityId: null}), 'personal_promotions/promotions?page=0'],
    [
      Paths.checkout.ShippingRates('S1', {date: '2026-03-05T23:30:00+03:00'}),
      'shipments/S1/shipping_rates?date=2026-03-05',
    ],
    [
      Paths.AdsVendo({
        placementId: 1,
        siteId: 2,
        shippingMethodKind: 'courier',
        searchQuery: 'a b',
        brandPageId: 9,
      }),
      'vendo/get?placement_id=1&site_id=2&shipping_method_kind=courier&search_query=a%20b&tags=bp:9',
    ],
    [
      Paths.Deeplinks(encodeURIComponent('https://a.b/?x=1&y=2')),
      'deeplinks/resolve?url=https%3A%2F%2Fa.b%2F%3Fx%3D1%26y%3D2',
    ],
  ])('case %#', (entry, path) => {
    expect(entry.path).toBe(path);
  });

  it('keeps special characters of customers and links inside their own value', () => {
    const {path} = Paths.geocode.suggests({apiKey: 'k', query: 'Мира & Ленина #5', viewpoint: null});
    expect(new URLSearchParams(path.split('?')[1]).get('q')).toBe('Мира & Ленина #5');
    const climb = new URL(`https://api.test/${Paths.promos.OrderPromotionByCode('H1', '..').path}`);
    expect(climb.pathname).toMatch(/^\/orders\/H1\/promotions\/./);
    expect(Paths.Promotions.MacroPromotion('a/b?c', {}).path).toBe('promo-hub/v1/marketing-pages/a%2Fb%3Fc?');
    expect(() => Paths.MultiSearch.verticalFilters({...point, q: 'торт \uD83C'})).not.toThrow();
  });

  it('has a template without values for the reports', () => {
    expect(Paths.Order('H1').template).toBe('orders/{orderNumber|string}');
    expect(Paths.geocode.spb({apiKey: 'k', point})).toEqual({
      path: 'items/geocode?key=k&type=building&lon=37.6&lat=55.7&radius=50&search_nearby=false&fields=items.adm_div',
      template:
        'items/geocode?key={key|string}&type={type|string}&lon={lon|number}&lat={lat|number}&radius={radius|number}&search_nearby={search_nearby|boolean}&fields={fields|string}',
    });
    const request = {anonymousId: 'a', version: '1', platform: 'ios'};
    const template =
      'ab/v1/multiple-entity-split?anonymous_id={anonymousId|string}&version={version|string}&platform={platform|string}';
    expect(Paths.feature.flags(request).template).toBe(template);
    expect(Paths.feature.flags({...request, userId: 'u'})).toEqual({
      path: 'ab/v1/multiple-entity-split?anonymous_id=a&version=1&platform=ios&user_id=u',
      template: `${template}&user_id={userId|string}`,
    });
  });
});

describe('query helpers', () => {
  it('writes names in snake case and repeats the key for each list item', () => {
    expect(prepareArgs({perPage: 12, tag: undefined, ids: [1, null, 2], skipped: {}})).toBe(
      'per_page=12&ids[]=1&ids[]=2',
    );
    expect(prepareArgs({ids: [1, 2]})).toBe('ids[]=1&ids[]=2');
  });

  it('leaves out empty fields of an address', () => {
    const text = stringifyAddressParams({
      city: 'a',
      street: 'b',
      building: 'c',
      ...point,
      apartment: '',
      floor: '2',
    });
    expect(text).toMatch(/&address_params\[floor\]=2$/);
    expect(text).not.toContain('apartment');
  });
});
