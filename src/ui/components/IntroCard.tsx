/** Introduces a feature before the rider starts it: the same card, by the name its screens use. */
export { InfoDialog as IntroCard } from './InfoDialog';
