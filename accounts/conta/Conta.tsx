import { useFocusEffect } from 'expo-router';
import { useSessao } from '@/shell/sessao';
import { Screen } from '@/ui';
import { atualizarContaAoFocar } from '../contaAtual';
import { ContaCodigo } from './Codigo';
import { ContaFormulario } from './Formulario';
import { ContaGoogle } from './Google';
import { ContaMenu } from './Menu';
import { useEntrada } from './useEntrada';

/** Where people sign in, sign up and sign out. */
export function Conta() {
  const auth = useSessao();
  const entrada = useEntrada();
  useFocusEffect(atualizarContaAoFocar);

  if (auth === undefined) return <Screen>{null}</Screen>;
  if (auth) return <ContaMenu user={auth.user} />;
  if (entrada.campos.desafio) return <ContaCodigo entrada={entrada} />;
  if (entrada.campos.google) return <ContaGoogle entrada={entrada} email={entrada.campos.google.email} />;
  return <ContaFormulario entrada={entrada} />;
}
