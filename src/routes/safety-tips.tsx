export { SafetyTips as default } from '@/identity/tips/SafetyTips';
