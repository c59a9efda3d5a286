/** Stage units that a finger has to go before it carries anybody: who is only tapped stays where he is. */
export const LEAST_WAY = 24;
