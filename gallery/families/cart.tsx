import {getItemTexts} from '@lmco/bundle-cart-cart-service-cart/src/nodes/item-name';
import {layOut} from '@lmco/bundle-cart-cart-service-cart/src/nodes/layout';
import type {
  CartItemData,
  CartNode,
  NodeData,
  NodesState,
} from '@lmco/bundle-cart-cart-service-cart/src/nodes/node';
import {ENodeTypes, EPickupNotificationType} from '@lmco/bundle-cart-cart-service-cart/src/nodes/node';
import {
  generateInfoBannerNode,
  generatePaymentNotificationNode,
} from '@lmco/bundle-cart-cart-service-cart/src/nodes/plain-nodes';
import {CartRow, RowFrame} from '@lmco/bundle-cart-cart-service-cart/src/rows/cart-row';
import type {CartControls} from '@lmco/bundle-cart-cart-service-cart/src/rows/controls';
import {EmptyCartBlock} from '@lmco/bundle-cart-cart-service-cart/src/rows/empty/empty-cart';
import {OnboardingSearchTooltip} from '@lmco/bundle-cart-cart-service-cart/src/rows/header/search-hint';
import {ItemHeader} from '@lmco/bundle-cart-cart-service-cart/src/rows/items/item-header';
import {ItemRow} from '@lmco/bundle-cart-cart-service-cart/src/rows/items/item-row';
import {OutOfStockComponent} from '@lmco/bundle-cart-cart-service-cart/src/rows/items/out-of-stock';
import {ReturnButton} from '@lmco/bundle-cart-cart-service-cart/src/rows/items/return-button';
import {NextStepLine} from '@lmco/bundle-cart-cart-service-cart/src/rows/submit/next-step-line';
import {SubmitButton} from '@lmco/bundle-cart-cart-service-cart/src/rows/submit/submit-button';
import {TabContentSkeleton} from '@lmco/bundle-cart-cart-service-cart/src/rows/tab-skeleton';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {getSnippetMeasureSpecs, getSnippetSize} from '@lmco/smodule-product-card';
import {useEffect, useMemo, useState} from 'react';
import {View} from 'react-native';
import {goods, makeGoods} from '../goods';
import {Section} from '../parts';

const none = () => {};

const controls: CartControls = {
  openProduct: none,
  openRec: none,
  seeRecs: none,
  keepEmptiedRow: none,
  trackRestored: none,
  openSaleInfo: none,
  openDeliveryAddress: none,
  openSearch: none,
  deleteCluster: none,
  shareCart: none,
  goToRetailer: none,
  selectShippingMethod: none,
  onInstallmentInfoPress: none,
  trackInstallmentShown: none,
  cutleryAction: none,
  handlePickupPointBannerPress: none,
  trackPickupPointBannerViewed: none,
  hideAdditionalOrderItem: none,
  mergeToAdditionalOrder: none,
};

let count = 0;
const makeNode = <Type extends keyof NodeData>(type: Type, size: number, data: NodeData[Type], more = {}) => {
  count += 1;
  return {uniqId: `${type}_${count}`, type, size, data, corners: 'none', length: size, ...more} as CartNode;
};

const makeItem = (product: CartItemData['product'], known: Partial<CartItemData> = {}): CartNode => {
  const {isPickupItem = false} = known;
  const data: CartItemData = {
    product,
    productInStock: product.active,
    isCertificate: false,
    isLiked: false,
    isPickupItem,
    isLastPickupItemInStock: false,
    options: {
      isRTE: false,
      isAgeConfirmed: true,
      isCourierDelivery: true,
    },
    ...known,
  };
  const {title, details} = getItemTexts(data);
  const size = getSnippetSize({
    isPrescriptionDrug: product.isPrescriptionDrug,
    hasProductComposition: details !== undefined,
    hasRowWithActionsAndPrice: true,
    isLastPickupItemInStock: data.isLastPickupItemInStock,
  });
  const texts = getSnippetMeasureSpecs({
    productName: title,
    isPickupItem,
    productComposition: details,
  });
  return makeNode(ENodeTypes.SMALL_CART_ITEM, size, data, {texts});
};

const spacer = (height = 8, isSecondaryColor = false) =>
  makeNode(ENodeTypes.SPACER, height, {height, isSecondaryColor});
const title = (text: string) =>
  makeNode(ENodeTypes.TITLE_NODE, 38, {
    title: text,
    showButton: false,
    options: {topOffset: 0, bottomOffset: 16},
  });
const header = (text: string, isPickup = false) =>
  makeNode(ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN, 48, {
    title: text,
    isPickup,
    isShareCartEnabled: false,
  });
const more = makeNode(ENodeTypes.GO_TO_RETAILER, 72, {
  title: 'Добавить ещё',
  isPickup: false,
  iconName: IconNames.linePlus24,
});

const pills = makeGoods('1f48a', 'e9f2f9', {
  name: 'Амоксициллин таблетки, покрытые плёночной оболочкой, 500 мг',
  humanVolume: '20 шт',
  price: 189,
  requirements: [{title: 'По рецепту', type: 'prescription_drugs'}],
});
const caviar = makeGoods('1f41f', 'fbedea', {
  name: 'Икра осетровая зернистая в подарочной банке с перламутровой ложкой',
  price: 12_499.9,
  originalPrice: 14_999.9,
});
const chosen = (title: string, ...names: readonly string[]) => ({
  id: title,
  title,
  minItems: null,
  maxItems: null,
  items: names.map(name => ({name, sku: name, selected: true, price: 0})),
});
const pizza = makeGoods('1f355', 'faf3e3', {
  name: 'Пицца «Четыре сыра»',
  price: 690,
  options: [
    chosen('Размер', 'Тонкая, 30 см'),
    chosen('Добавить', 'Халапеньо', 'Двойной сыр'),
    chosen('Убрать', 'Без лука'),
  ],
});

const ordinary = [
  header('улица Баумана, 36'),
  spacer(16, true),
  makeItem(goods.plain),
  makeItem(goods.cheaper),
  makeItem(goods.weighed),
  makeItem(caviar),
  makeItem(pizza, {options: {isRTE: true, isAgeConfirmed: true, isCourierDelivery: true}}),
  makeItem(goods.noPhoto),
  title('Закончились'),
  makeItem(goods.soldOut),
  makeItem(makeGoods('1f952', 'eef5e6', {name: 'Огурцы короткоплодные, весовые', price: 99, active: false})),
  more,
  spacer(),
  makeNode(ENodeTypes.TOTALS, 84, {
    rows: [
      {title: 'Товары', value: 1180},
      {title: 'Скидка', value: 130.5, isDiscount: true},
    ],
  }),
];

const steps = [
  {text: 'Ещё 221 ₽ до минимального заказа', progress: 0.7},
  {text: 'Заказ тяжелее 30 кг'},
  {text: '2 товара закончились', leadsToSoldOut: true},
];

const state = {data: {}} as NodesState;

const pickup = [
  header('Торговый центр «Казанский квартал», вход со стороны набережной', true),
  generateInfoBannerNode(state, {
    title: 'Доставка сейчас не работает',
    description: 'Выберите самовывоз и заберите заказ в магазине',
  }),
  spacer(),
  spacer(16, true),
  makeNode(ENodeTypes.PICKUP_NOTIFICATION, 88, {
    title: 'Алкоголь не привозим. Выберите самовывоз, чтобы забрать его в магазине',
    type: EPickupNotificationType.ALCO,
  }),
  makeNode(ENodeTypes.PICKUP_SECTION_HEADER, 56, {
    title: 'Забронируем в магазине',
    headerMainIcon: IconNames.notificationinfo1824,
    hasInfoButton: true,
  }),
  makeItem(goods.adult, {isPickupItem: true}),
  makeItem(caviar, {isPickupItem: true, isLastPickupItemInStock: true}),
  makeItem(goods.plain),
  makeNode(ENodeTypes.PICKUP_SECTION_HEADER, 56, {
    title: 'Заберёте из аптеки',
    headerMainIcon: IconNames.deliveryPrescription24,
    hasInfoButton: false,
  }),
  makeItem(pills, {isPickupItem: true, isLastPickupItemInStock: true}),
  makeItem(pills),
  generatePaymentNotificationNode(state, 'Оплатить заказ можно только на кассе аптеки', false),
  makeNode(ENodeTypes.TEST_NODE, 20, {templateType: 'default'}),
];

type ItemNode = Extract<CartNode, {type: ENodeTypes.SMALL_CART_ITEM}>;

const Item = ({node, isLikeable}: {node: ItemNode; isLikeable: boolean}) => {
  const [packs, setPacks] = useState(2);
  const actions = {
    addOne: () => setPacks(packs + 1),
    removeOne: () => setPacks(packs - 1),
    setPacks,
  };
  return (
    <RowFrame node={node}>
      <ItemRow
        node={node}
        controls={isLikeable ? {...controls, toggleFavorite: none} : controls}
        packs={packs}
        actions={actions}
        isAgeConfirmed
        onAmountPress={none}
      />
    </RowFrame>
  );
};

const Rows = ({rows, isLikeable = false}: {rows: readonly CartNode[]; isLikeable?: boolean}) => {
  const [nodes, setNodes] = useState<readonly CartNode[]>([]);
  useEffect(() => {
    void layOut(rows).then(setNodes);
  }, [rows]);
  return (
    <View>
      {nodes.map(node =>
        node.type === ENodeTypes.SMALL_CART_ITEM ? (
          <Item key={node.uniqId} node={node} isLikeable={isLikeable} />
        ) : (
          <CartRow key={node.uniqId} node={node} controls={controls} />
        ),
      )}
    </View>
  );
};

const SearchHint = () => {
  const state = useMemo(
    () =>
      ({
        type: 'READY',
        data: {featureFlags: {isE2E: false}, onboardingsMap: {}, featureOnboardings: {}},
      }) as const,
    [],
  );
  return (
    <OnboardingSearchTooltip isShareCartEnabled={false} onboardingState={state} onboardingDispatch={none}>
      <Typography.BodyM>Подсказка о поиске</Typography.BodyM>
    </OnboardingSearchTooltip>
  );
};

const Cart = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.edges}>
        <Rows rows={ordinary} />
      </View>
      <View style={styles.edges}>
        <Rows rows={pickup} isLikeable />
      </View>
      <Section title="К оформлению: можно, считается, начато, нельзя" on="page">
        <SubmitButton price={1050} onSubmit={none} />
        <SubmitButton price={1050} onSubmit={none} showShimmer />
        <SubmitButton price={1050} onSubmit={none} isLoading />
        {steps.map(step => (
          <View key={step.text} style={styles.step}>
            <NextStepLine
              step={step}
              buttonHeight={BUTTON_ROOM}
              onSoldOutPress={none}
              onHeightChange={none}
            />
            <SubmitButton price={129_499.9} onSubmit={none} isDisabled={!step.leadsToSoldOut} />
          </View>
        ))}
      </Section>
      <Section title="Загрузка">
        <View style={styles.skeleton}>
          <TabContentSkeleton />
        </View>
      </Section>
      <Section title="Пусто: без магазина и входа, магазин выбран, ресторан">
        <EmptyCartBlock isAuthorized={false} dispatch={none} />
        <EmptyCartBlock isAuthorized isStoreSelected dispatch={none} />
        <EmptyCartBlock isAuthorized isStoreSelected isRte dispatch={none} />
      </Section>
      <Section title="Прежние части">
        <ItemHeader index={0} />
        <View style={styles.veiled}>
          <OutOfStockComponent />
        </View>
        <ReturnButton name="Молоко" onPress={none} />
        <SearchHint />
      </Section>
    </>
  );
};

/** Height of the button and the space below it. */
const BUTTON_ROOM = 72;

const stylesheet = createStyleSheet(({paddings}) => ({
  step: {justifyContent: 'flex-end', height: BUTTON_ROOM + 46},
  edges: {marginHorizontal: -paddings.x4},
  skeleton: {height: 330},
  veiled: {height: 140},
}));

export default Cart;
