export {TurnOnNotificationsBannerComponent} from './src/views/turn-on-notifications-banner';
