export {ClaimsHistoryScreen, ClaimsHistoryWidget} from './src/views/claims-history';
