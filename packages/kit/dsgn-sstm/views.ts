export {ThemeProvider} from '@lmco/core-theme/views';
export {ZivavoVavFastImage as FImage} from '@lmco/utils-images/views';
export type {BadgeProps} from './src/badges/badge';
export {Badge} from './src/badges/badge';
export {BadgeBonus} from './src/badges/badge-bonus';
export type {BadgePromoProps} from './src/badges/badge-promo';
export {BadgePromo} from './src/badges/badge-promo';
export type {BadgeTagProps} from './src/badges/badge-tag';
export {BadgeTag} from './src/badges/badge-tag';
export type {TabBadgeProps} from './src/badges/tab-badge';
export {TabBadge} from './src/badges/tab-badge';
export {TextBadge} from './src/badges/text-badge';
export type {BannerCardProps} from './src/blocks/banner-card';
export {BANNER_CARD_HEIGHT, BannerCard} from './src/blocks/banner-card';
export type {BlockHeaderProps} from './src/blocks/block-header';
export {BlockHeader} from './src/blocks/block-header';
export type {BlockNoticeProps} from './src/blocks/block-notice';
export {BlockNotice} from './src/blocks/block-notice';
export type {BonusSumProps} from './src/blocks/bonus-sum';
export {BonusSum} from './src/blocks/bonus-sum';
export type {BottomBarProps} from './src/blocks/bottom-bar';
export {BottomBar} from './src/blocks/bottom-bar';
export {useBottomRoom, useTakeBottomRoom} from './src/blocks/bottom-room';
export type {ChoiceTileProps} from './src/blocks/choice-tile';
export {ChoiceTile} from './src/blocks/choice-tile';
export type {FactProps} from './src/blocks/fact';
export {Fact} from './src/blocks/fact';
export type {FeatureItemProps} from './src/blocks/feature-item';
export {FeatureItem} from './src/blocks/feature-item';
export type {GoodsPriceProps, OldPriceProps} from './src/blocks/goods-price';
export {GoodsPrice, OldPrice} from './src/blocks/goods-price';
export type {PageBlockProps} from './src/blocks/page-block';
export {PageBlock} from './src/blocks/page-block';
export type {PhotoProps} from './src/blocks/photo';
export {Photo} from './src/blocks/photo';
export type {PictureCardProps} from './src/blocks/picture-card';
export {PictureCard} from './src/blocks/picture-card';
export type {ShelfRowProps} from './src/blocks/shelf-row';
export {ShelfRow, useShelfItemWidth} from './src/blocks/shelf-row';
export type {ShopEmblemProps} from './src/blocks/shop-emblem';
export {ShopEmblem} from './src/blocks/shop-emblem';
export type {ShowAllCardProps} from './src/blocks/show-all-card';
export {ShowAllCard} from './src/blocks/show-all-card';
export type {StepsBarProps} from './src/blocks/steps-bar';
export {StepsBar} from './src/blocks/steps-bar';
export type {BaseRoundButtonProps} from './src/buttons/base-round-button';
export {BaseRoundButton} from './src/buttons/base-round-button';
export type {ButtonBannerProps} from './src/buttons/button-banner';
export {ButtonBanner} from './src/buttons/button-banner';
export type {ButtonBannerCustomProps} from './src/buttons/button-banner-custom';
export {ButtonBannerCustom} from './src/buttons/button-banner-custom';
export type {ButtonCounterProps} from './src/buttons/button-counter';
export {ButtonCounter} from './src/buttons/button-counter';
export type {ButtonDefaultProps, ButtonTitle} from './src/buttons/button-default';
export {ButtonDefault, useMemoizedButtonDefaultProps} from './src/buttons/button-default';
export {ButtonIcon} from './src/buttons/button-icon';
export type {ButtonRoundProps} from './src/buttons/button-round';
export {ButtonRound, useButtonRoundConfig, useMemoizedButtonRoundProps} from './src/buttons/button-round';
export {ButtonSkeleton} from './src/buttons/button-skeleton';
export type {ButtonTextProps} from './src/buttons/button-text';
export {ButtonText, useButtonTextConfig, useMemoizedButtonTextProps} from './src/buttons/button-text';
export {ButtonWrapper} from './src/buttons/button-wrapper';
export type {CarouselButtonProps} from './src/buttons/carousel-button';
export {CarouselButton} from './src/buttons/carousel-button';
export {CarouselContainer} from './src/buttons/carousel-container';
export {ConfirmBlock} from './src/buttons/confirm-block';
export type {CounterProps} from './src/buttons/counter';
export {Counter} from './src/buttons/counter';
export type {FiltersButtonProps} from './src/buttons/filters-button';
export {FiltersButton} from './src/buttons/filters-button';
export {FlatButton} from './src/buttons/flat-button';
export type {GradientButtonProps} from './src/buttons/gradient-button';
export {GradientButton} from './src/buttons/gradient-button';
export type {HeaderActionProps} from './src/buttons/header-action';
export {HeaderAction} from './src/buttons/header-action';
export type {AnimatedHeartButtonProps, HeartButtonProps, HeartIcon} from './src/buttons/heart-button';
export {AnimatedHeartButton, HeartButton} from './src/buttons/heart-button';
export type {LinkProps} from './src/buttons/link';
export {Link} from './src/buttons/link';
export type {OptionContainerProps} from './src/buttons/option-container';
export {OptionContainer} from './src/buttons/option-container';
export {OptionItem} from './src/buttons/option-item';
export {PressableScalingCard} from './src/buttons/pressable-scaling-card';
export {PressableText} from './src/buttons/pressable-text';
export type {PriceProps} from './src/buttons/price';
export {Price} from './src/buttons/price';
export type {PriceButtonProps} from './src/buttons/price-button';
export {PriceButton} from './src/buttons/price-button';
export {PushPressable} from './src/buttons/push-pressable';
export {ShowMoreButton} from './src/buttons/show-more-button';
export type {SimpleButtonProps} from './src/buttons/simple-button';
export {SimpleButton} from './src/buttons/simple-button';
export {ToTopButton} from './src/buttons/to-top-button';
export type {
  CategoryCarouselItem,
  CategoryCarouselProps,
  CategoryChip,
} from './src/carousels/category-carousel';
export {CategoryCarousel} from './src/carousels/category-carousel';
export type {CyclicCarouselProps} from './src/carousels/cyclic-carousel';
export {CyclicCarousel} from './src/carousels/cyclic-carousel';
export type {CarouselPaginatorProps} from './src/carousels/paginator';
export {CarouselPaginator} from './src/carousels/paginator';
export type {
  QuickFilterChip,
  QuickFiltersCarouselItem,
  QuickFiltersCarouselProps,
} from './src/carousels/quick-filters-carousel';
export {QuickFiltersCarousel} from './src/carousels/quick-filters-carousel';
export type {AmountChipProps} from './src/chips/amount-chip';
export {AmountChip} from './src/chips/amount-chip';
export type {CapsuleProps, ChipType} from './src/chips/capsule';
export {Capsule, CounterWrapper, IconWrapper, TextWrapper} from './src/chips/capsule';
export type {ChipProps} from './src/chips/chip';
export {Chip} from './src/chips/chip';
export type {ChipAvatarProps} from './src/chips/chip-avatar';
export {ChipAvatar} from './src/chips/chip-avatar';
export type {ChipTabProps} from './src/chips/chip-tab';
export {ChipTab} from './src/chips/chip-tab';
export {ChipTabs} from './src/chips/chip-tabs';
export {ChipsTitle} from './src/chips/chips-title';
export {RubricItem} from './src/chips/rubric-item';
export {SkeletonChips} from './src/chips/skeleton-chips';
export type {ListEmptyComponentProps, ListEmptyProps} from './src/empty-states/list-empty';
export {ListEmpty, ListEmptyComponent} from './src/empty-states/list-empty';
export type {NoInternetPageProps} from './src/empty-states/no-internet-page';
export {NoInternetPage} from './src/empty-states/no-internet-page';
export type {ZeroScreenProps} from './src/empty-states/zero-screen';
export {ZeroScreen} from './src/empty-states/zero-screen';
export type {FilterIslandProps} from './src/filter-blocks/island-blocks';
export {ExtendedFilterBlockChips, ExtendedFilterBlockCustom} from './src/filter-blocks/island-blocks';
export type {FilterListProps, ListedFilterValue} from './src/filter-blocks/list-blocks';
export {
  ExtendedFilterBlockCategoryFilter,
  ExtendedFilterBlockCheckboxes,
  ExtendedFilterBlockRadios,
} from './src/filter-blocks/list-blocks';
export {ExtendedFilterBlockSkeleton} from './src/filter-blocks/skeleton-block';
export type {ExtendedFilterBlockProps, FilterValue} from './src/filter-blocks/tabs-block';
export {ExtendedFilterBlockTabs} from './src/filter-blocks/tabs-block';
export {CollapsibleBlock} from './src/folding/collapsible-block';
export {ExpandableText} from './src/folding/expandable-text';
export {OpacityState} from './src/folding/unfolding';
export {AdaptiveStatusBar} from './src/headers/adaptive-status-bar';
export type {AnimatedContainerProps, HeaderAnimation, HeaderColor} from './src/headers/animated-container';
export {
  AnimatedContainer,
  useComputeAnimatedStyle,
  useComputedBackgroundColorStyle,
} from './src/headers/animated-container';
export type {HeaderProps} from './src/headers/header';
export {Header} from './src/headers/header';
export {HeaderShadow} from './src/headers/header-shadow';
export {
  HeaderStrip,
  ImageTitleHeader,
  ListSolidHeaderControls,
  SectionSeparator,
} from './src/headers/more-headers';
export type {HeaderCustomProps} from './src/headers/moving-headers';
export {
  AnimatedHeaderContainer,
  FullOpacityHeader,
  HeaderCustom,
  SafeAreaHeaderWrapper,
  ScrollStatusBar,
} from './src/headers/moving-headers';
export {useTitleStyle} from './src/headers/title-row';
export type {IconProps, OlderIconProps} from './src/icons/icon';
export {Icon, OlderIcon} from './src/icons/icon';
export type {IconCircleProps} from './src/icons/icon-circle';
export {IconCircle} from './src/icons/icon-circle';
export {renderIcon} from './src/icons/stacked';
export {CustomCrossComponentView} from './src/images/cross-line';
export {DeliveryBoxSmallSvg} from './src/images/delivery-box';
export type {FallbackImageProps} from './src/images/fallback-image';
export {FallbackImage} from './src/images/fallback-image';
export type {IllustrationProps} from './src/images/illustration';
export {Illustration} from './src/images/illustration';
export type {ImageProps} from './src/images/image';
export {Image} from './src/images/image';
export {ImageComponent} from './src/images/image-component';
export type {ImageWithFallbackProps} from './src/images/image-with-fallback';
export {ImageWithFallback} from './src/images/image-with-fallback';
export type {ImageZoomPanGestureHandlerProps, PanEvent} from './src/images/image-zoom-pan';
export {ImageZoomPanGestureHandler} from './src/images/image-zoom-pan';
export type {ScalableImageProps} from './src/images/scalable-image';
export {ScalableImage} from './src/images/scalable-image';
export type {SvgMaskProps} from './src/images/svg-mask';
export {SvgMask} from './src/images/svg-mask';
export {bareField} from './src/inputs/bare-field';
export type {BigInputProps} from './src/inputs/big-input';
export {BigInput} from './src/inputs/big-input';
export type {ClearableMaterialInputProps} from './src/inputs/clearable-material-input';
export {ClearableMaterialInput} from './src/inputs/clearable-material-input';
export type {ErrorInputProps} from './src/inputs/error-input';
export {ErrorInput} from './src/inputs/error-input';
export type {FakeSearchInputProps} from './src/inputs/fake-search-input';
export {FakeSearchInput} from './src/inputs/fake-search-input';
export type {InputProps} from './src/inputs/input';
export {Input} from './src/inputs/input';
export {InputGroupTitle} from './src/inputs/input-group-title';
export type {InputOutlinedProps} from './src/inputs/input-outlined';
export {InputOutlined} from './src/inputs/input-outlined';
export {InputRow} from './src/inputs/input-row';
export {MaskedInput} from './src/inputs/masked-input';
export type {MaskedInputProps} from './src/inputs/masked-input.types';
export type {MaterialInputProps} from './src/inputs/material-input';
export {MaterialInput} from './src/inputs/material-input';
export type {PhoneInputHandle, PhoneInputProps} from './src/inputs/phone-input';
export {PhoneInput} from './src/inputs/phone-input';
export type {PlainInputProps} from './src/inputs/plain-input';
export {PlainInput} from './src/inputs/plain-input';
export type {SearchFieldProps} from './src/inputs/search-field';
export {SearchField} from './src/inputs/search-field';
export type {SMSCodeProps} from './src/inputs/sms-code';
export {SMSCode} from './src/inputs/sms-code';
export type {StepInputProps} from './src/inputs/step-input';
export {StepInput} from './src/inputs/step-input';
export type {InputHandle} from './src/inputs/use-text-field';
export {shouldShowClearBtn} from './src/inputs/utilities';
export type {DividerProps} from './src/layout/divider';
export {Divider} from './src/layout/divider';
export {FadeOutAnimation, PTRFadeContainer} from './src/layout/fading-views';
export {Island} from './src/layout/island';
export {KeyboardRoom} from './src/layout/keyboard-room';
export {ListItem} from './src/layout/list-item';
export {PortalWrapper} from './src/layout/portal-wrapper';
export {useContainerStyle, WithAnimatedPressableAction} from './src/layout/pressable-container';
export {ScreenWrapper} from './src/layout/screen-wrapper';
export type {ScrollOperations} from './src/layout/scroll-context';
export {ScrollContext} from './src/layout/scroll-context';
export {HeaderHeightContext, useHeaderHeight, useScrollHandler} from './src/layout/scroll-values';
export {ScrollWithImage} from './src/layout/scroll-with-image';
export type {SectionProps} from './src/layout/section';
export {Section} from './src/layout/section';
export {SectionContainer} from './src/layout/section-container';
export {GapSeparator, LineDashes, Separator, WithSeparator} from './src/layout/separators';
export type {SpacerNode} from './src/layout/spacer';
export {Spacer} from './src/layout/spacer';
export {TaskRow} from './src/layout/task-row';
export {TestIdWrapper} from './src/layout/test-id-wrapper';
export {TextScroller} from './src/layout/text-scroller';
export type {LineControlProps} from './src/line-controls/line-control';
export {LineControlBase, LineControlBase as LineControl} from './src/line-controls/line-control';
export type {LineImageProps} from './src/line-controls/line-image';
export {LineImage} from './src/line-controls/line-image';
export {
  LineControlAction,
  LineControlButtonIcon,
  LineControlButtonRounded,
  LineControlCheckbox,
  LineControlRadio,
  LineControlToggle,
} from './src/line-controls/members';
export {RadioRow} from './src/line-controls/radio-row';
export {CarouselFooter, ContentFooter, Footer} from './src/lists/footers';
export {NativeRefreshControl} from './src/lists/refresh-control';
export type {RowNode} from './src/lists/rows';
export {NodeHeightChecker, WithStableHeightNode} from './src/lists/rows';
export type {FullScreenLoaderProps} from './src/loading/full-screen-loader';
export {FullScreenLoader} from './src/loading/full-screen-loader';
export {FooterLoader, ListFooter} from './src/loading/list-footers';
export type {LoaderProps} from './src/loading/loader';
export {Loader} from './src/loading/loader';
export {LoaderWrapper} from './src/loading/loader-wrapper';
export type {BottomModalHandle} from './src/modals/base-bottom-modal';
export {BaseBottomModal, useBottomModal} from './src/modals/base-bottom-modal';
export {CloseHeader, FloatCloseButton, ModalHeader as ModalCornerHeader} from './src/modals/close-buttons';
export type {ModalCardButton, ModalCardContentProps} from './src/modals/modal-card-content';
export {ModalCardContent} from './src/modals/modal-card-content';
export type {ModalContainerProps, ModalHeader as ModalHeaderDescription} from './src/modals/modal-container';
export {ModalContainer} from './src/modals/modal-container';
export {ModalSkeleton} from './src/modals/modal-skeleton';
export {ClosableModalContainer, FormModalContainer} from './src/modals/more-containers';
export {useBottomSheetModalScreenOptions} from './src/modals/screen-options';
export {motion} from './src/motion/motion';
export type {ArrowBannerCustomProps, ArrowBannerProps} from './src/notices/arrow-banner';
export {ArrowBanner, ArrowBannerCustom} from './src/notices/arrow-banner';
export type {BannerNotificationProps, BannerText} from './src/notices/banner-notification';
export {BannerNotification} from './src/notices/banner-notification';
export type {HintsProps} from './src/notices/hints';
export {Hints} from './src/notices/hints';
export type {LeftViewProps} from './src/notices/left-view';
export {LeftView} from './src/notices/left-view';
export {NotiticationInline} from './src/notices/notification-inline';
export type {OnboardingContentProps} from './src/notices/onboarding-content';
export {OnboardingContent} from './src/notices/onboarding-content';
export type {SurgePromptProps} from './src/notices/surge-prompt';
export {SurgePrompt} from './src/notices/surge-prompt';
export {Toast} from './src/notices/toast';
export type {Hint, HintLinkProps} from './src/notices/use-bb-text-data';
export {useBBTextData} from './src/notices/use-bb-text-data';
export {Block, Container, Row} from './src/older-kit/boxes';
export {SecondarySmallButton, SecondButton, TextButton} from './src/older-kit/buttons';
export type {HeaderImageProps} from './src/older-kit/header-image';
export {HeaderImage} from './src/older-kit/header-image';
export {IconWithNumber} from './src/older-kit/icon-with-number';
export {InlinePressableControl, InlineQuantityControl} from './src/older-kit/inline-quantity-control';
export {InputGestureBtn} from './src/older-kit/input-gesture-btn';
export {InputContainer, InputPrefix, OlderInput, StyledInput} from './src/older-kit/inputs';
export {Loading, LXSpinner, OlderFooterLoader} from './src/older-kit/loaders';
export type {CardButton, OlderModalCardContentProps} from './src/older-kit/modal-card-content';
export {ButtonBlock, OlderModalCardContent} from './src/older-kit/modal-card-content';
export type {HeaderModalProps} from './src/older-kit/modals';
export {HeaderModal, ModalCloseBtn, OlderModalContainer} from './src/older-kit/modals';
export {DefaultLayout, DisabledView, SmallLayout} from './src/older-kit/product-layouts';
export {OlderBaseRoundButton, RoundButton} from './src/older-kit/round-button';
export {OlderSwitch, SelectableButton, UnderLineRadio} from './src/older-kit/selection';
export {createFontStyle, enhanceTypography, OlderTypography} from './src/older-kit/typography';
export {Portal, PortalHost} from './src/portal/portal';
export {useDismissal} from './src/portal/use-dismissal';
export {useHeldFocus} from './src/portal/use-held-focus';
export {useLeaving} from './src/portal/use-leaving';
export {usePressBeside} from './src/pressing/beside';
export {Decoration, outOfReach} from './src/pressing/decoration';
export type {PressAreaProps} from './src/pressing/press-area';
export {PressArea} from './src/pressing/press-area';
export {PressLabel, PressSurface} from './src/pressing/press-surface';
export type {ScalingAreaProps} from './src/pressing/scaling-area';
export {ScalingArea} from './src/pressing/scaling-area';
export {CircularProgress} from './src/progress/circular-progress';
export {DottedProgressBar, StepProgressBar} from './src/progress/dotted-progress-bar';
export {IconsProgressBar} from './src/progress/icons-progress-bar';
export {LineSvg} from './src/progress/line-svg';
export {PointSvg} from './src/progress/point-svg';
export {ProgressBar, TimerProgressBar} from './src/progress/progress-bar';
export {ProgressIndicator} from './src/progress/progress-indicator';
export {ProgressLine} from './src/progress/progress-line';
export {StepSvg} from './src/progress/step-svg';
export {Progress} from './src/progress/vertex';
export type {SelectProps} from './src/select/select';
export {Select} from './src/select/select';
export type {SelectButtonProps} from './src/select/select-button';
export {SelectButton} from './src/select/select-button';
export type {CheckboxProps} from './src/selection/checkbox';
export {Checkbox, CheckboxMark} from './src/selection/checkbox';
export {CheckboxLabeled, RadioButtonLabeled, SwitchLabeled} from './src/selection/labeled';
export {ModalItemCheckbox} from './src/selection/modal-item-checkbox';
export type {RadioButtonProps} from './src/selection/radio-button';
export {RadioButton, RadioMark} from './src/selection/radio-button';
export {AnimatedStar, Rate} from './src/selection/rate';
export type {SwitchProps} from './src/selection/switch';
export {Switch, SwitchTrack} from './src/selection/switch';
export {BottomSheetBackdrop} from './src/sheets/backdrop';
export type {BottomSheetProps} from './src/sheets/bottom-sheet';
export {BottomSheet} from './src/sheets/bottom-sheet';
export type {BottomSheetHeaderProps} from './src/sheets/bottom-sheet-header';
export {BottomSheetHeader} from './src/sheets/bottom-sheet-header';
export {useSheetScroll} from './src/sheets/sheet-scroll';
export type {BackdropProps, SheetBackdropProps} from './src/sheets/shell.types';
export {
  BannerSkeleton,
  BlockSkeleton,
  CardSkeleton,
  ContentSkeleton,
  FieldSkeleton,
  HeaderSkeleton,
  NoticeSkeleton,
  SkeletonContainer,
  SkeletonRectangle,
  StyledBannerSkeleton,
} from './src/skeletons/ready-made';
export type {CircleProps, RectangleProps, SquareProps} from './src/skeletons/shapes';
export {Circle, Rectangle, Square} from './src/skeletons/shapes';
export type {SkeletonProps} from './src/skeletons/skeleton';
export {RefreshShimmer, Skeleton, SkeletonContextProvider} from './src/skeletons/skeleton';
export type {SliderProps} from './src/sliders/slider';
export {Slider} from './src/sliders/slider';
export type {SnapSliderProps} from './src/sliders/snap-slider';
export {SnapSlider} from './src/sliders/snap-slider';
export type {SnippetPromoCodeProps} from './src/snippets/promo-code';
export {SnippetPromoCode as SnippetPromoCodeNew} from './src/snippets/promo-code';
export {SkeletonSnippetPromoCode as SkeletonSnippetPromoCodeNew} from './src/snippets/promo-code-skeleton';
export {Circle as SvgCircle, G, Path, Rect, Svg} from './src/svg/svg';
export {swallowClick} from './src/swiping/after-drag';
export {DragToCloseCard} from './src/swiping/drag-to-close-card';
export type {DeletionType, SwipeToDeleteHandle, SwipeToDeleteProps} from './src/swiping/swipe-to-delete';
export {SwipeToDelete} from './src/swiping/swipe-to-delete';
export {useSwiper} from './src/swiping/use-swiper';
export type {ShippingMethodItem, ShippingMethodProps} from './src/tabs/shipping-method';
export {ShippingMethod, ShippingMethodSingle, ShippingMethodTab} from './src/tabs/shipping-method';
export type {TabsItem, TabsProps} from './src/tabs/tabs';
export {Tabs} from './src/tabs/tabs';
export type {BBRenderer, BBTextProps} from './src/text/bb-text';
export {BBText} from './src/text/bb-text';
export {OlvaText, TextComponent} from './src/text/brand-text';
export {DescriptionText} from './src/text/description-text';
export type {LabelProps} from './src/text/label';
export {Label} from './src/text/label';
export {LabelWrapper} from './src/text/label-wrapper';
export {MainTextRow} from './src/text/main-text-row';
export {Subtitle} from './src/text/subtitle';
export {TextBlock} from './src/text/text-block';
export type {TitleProps, TitleRecord} from './src/text/title';
export {Title} from './src/text/title';
export {Typography} from './src/text/typography';
export {useAnimatedShadow} from './src/tokens/animated-shadow';
export {useBannerTooltipAnchorHandlers} from './src/tooltips/banner-anchor';
export type {BannerTooltipProps} from './src/tooltips/banner-tooltip';
export {BannerTooltip} from './src/tooltips/banner-tooltip';
export {getBox} from './src/tooltips/box';
export type {HintCardProps} from './src/tooltips/hint-card';
export {HintCard} from './src/tooltips/hint-card';
export type {ModalTooltipProps} from './src/tooltips/modal-tooltip';
export {ModalTooltip} from './src/tooltips/modal-tooltip';
export {useNextTouch} from './src/tooltips/next-touch';
export {useNoticeOverBubbles} from './src/tooltips/notices';
export type {TooltipProps} from './src/tooltips/tooltip';
export {Tooltip} from './src/tooltips/tooltip';
export {TooltipContent} from './src/tooltips/tooltip-content';
export {TooltipProvider, useTooltip} from './src/tooltips/turns';
export {CopyableField} from './src/values/copyable-field';
export type {RedesignCostRowProps} from './src/values/cost-row';
export {RedesignCostRow} from './src/values/cost-row';
export {EdgeValue} from './src/values/edge-value';
export type {FieldProps} from './src/values/field';
export {Field} from './src/values/field';
export {FormattedPrice, OlderFormattedPrice} from './src/values/formatted-price';
export {InfoLine} from './src/values/info-line';
export {InfoList} from './src/values/info-list';
export {RatingBar} from './src/values/rating-bar';
export type {TableRowProps} from './src/values/table-row';
export {TableRow} from './src/values/table-row';
export {
  AnimatedOpacityView,
  useViewedCalculationWorklet,
  useVisibilityStyle,
} from './src/visibility/visibility';
