// In a browser, this first checks whether a bank's page has sent the customer back.
import './src/bank-return';
