/** An `InfoDialog`, under the name that screens use when they introduce a feature. */
export { InfoDialog as IntroCard } from './InfoDialog';
