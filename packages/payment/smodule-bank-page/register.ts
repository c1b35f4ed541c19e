// In a browser it first looks whether a bank's page has led here.
import './src/come-back';
